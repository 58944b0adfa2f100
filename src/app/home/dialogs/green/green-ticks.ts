/** The two ticks of the green programme's page. Who goes without cutlery may join the programme. */
export class GreenTicks {
  checkNoCutlery: boolean;
  checkJoin: boolean;

  constructor(
    order: { cutlery: boolean; joined: boolean },
    /** The member belongs to the programme already, whatever this order does. */
    private readonly memberJoined: boolean,
  ) {
    this.checkNoCutlery = !order.cutlery;
    this.checkJoin = order.joined || this.checkNoCutlery;
  }

  noCutleryChanged({ checked }: { checked: boolean }): void {
    this.checkNoCutlery = checked;
    if (!this.memberJoined) this.checkJoin = checked;
  }

  /** Whether the programme's tick cannot be changed by hand. */
  disableJoinEcolune(): boolean {
    return !this.checkNoCutlery || this.memberJoined;
  }

  get choice(): { join: boolean; noCutlery: boolean } {
    return { join: this.checkJoin, noCutlery: this.checkNoCutlery };
  }
}
