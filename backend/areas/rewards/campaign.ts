import { signedIn } from '../../accounts/accounts.ts';
import { answer, type Area } from '../../area.ts';

/** A campaign on a page outside the application, which knows each member by a link of his own. */
export const campaign: Area = (app, world) => {
  app.post('/api/v1/crm/vkr/getCampaignToken.json', (c) => {
    const { id } = signedIn(c, world);
    const campaignLink = new URL(`/files/campaign.html?token=campaign-${id}`, c.req.url).href;
    return answer(c, { campaignLink });
  });
};
