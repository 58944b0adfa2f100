const PICTURES: Record<string, string | undefined> = {
  takeaway: 'takeaway',
  delivery: 'delivery',
  dinein: 'dinein',
  byod: 'dinein',
};

/** The address of the picture that stands for an order's type in a list. */
export function modePicture(type = ''): string {
  return `assets/images/order-mode/${PICTURES[type] ?? 'other'}.svg`;
}
