/** The dialog that names what would leave the cart. Its code comes when it opens. */
export async function loadCartDialog() {
  const file = await import('./clear-invalid-cart-item-confirm-dialog.component');
  return file.ClearInvalidCartItemConfirmDialogComponent;
}
