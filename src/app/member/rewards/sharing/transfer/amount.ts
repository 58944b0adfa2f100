export interface AmountChoice {
  /** What the member has typed; it wins over a preset. */
  custom: string;
  preset?: number;
  balance: number;
}

export interface JudgedAmount {
  /** Present when it can be given. */
  amount?: number;
  /** The typed amount is 0 or less, or more than there is. */
  isBeyondLimit: boolean;
  isNumeric: boolean;
}

export function judgeAmount({ custom, preset, balance }: AmountChoice): JudgedAmount {
  const value = custom ? Number(custom) : preset;
  const isBeyondLimit = value !== undefined && (value <= 0 || value > balance);
  const isNumeric = !custom || /^[0-9]+$/.test(custom);
  return {
    amount: isBeyondLimit || !isNumeric ? undefined : value,
    isBeyondLimit: !!custom && isBeyondLimit,
    isNumeric,
  };
}
