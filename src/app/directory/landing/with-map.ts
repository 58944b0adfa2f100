/** The frame of a page beside whose list the map takes what is left of a wide screen. */
export const WITH_MAP = {
  ownSize: { width: '100%', height: '100%' },
  containerClass: 'whole-window',
};
