/** The `agent` of a charge tells the provider whether to make a page for a desktop or a phone. */
import type { Situation } from '../../framework/methods/situation';

const agent = (isDesktop: boolean) => ({ agent: isDesktop ? 'desktop' : 'mobile' });

export const agentOfSystem = ({ pc }: Situation) => agent(pc);
export const agentOfWindow = ({ wide }: Situation) => agent(wide);
