/** Three dialogs that open one another. They belong below `test` in the `modal` outlet. */
export const SAMPLE_DIALOGS = ['A', 'B', 'C'].map((name) => ({
  name,
  path: `dialog-${name.toLowerCase()}`,
}));
