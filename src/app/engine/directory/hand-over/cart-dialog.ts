/** The dialog that names what would leave the cart. It is a screen, so the engine loads it on use. */
export async function loadCartDialog() {
  const file =
    await import('../../../shared/dialogs/clear-invalid-cart-item-confirm-dialog.component');
  return file.ClearInvalidCartItemConfirmDialogComponent;
}
