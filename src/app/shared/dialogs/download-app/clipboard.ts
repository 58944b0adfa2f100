export interface ClipboardContent {
  string?: string;
  url?: string;
  /** The picture's bytes, or its address. */
  image?: Blob | string;
}

/** Copies a text or a picture. Call it within the user's tap: phone browsers refuse a later write. */
export async function writeToClipboard({ string, url, image }: ClipboardContent): Promise<void> {
  if (!navigator.clipboard) throw new Error('Clipboard API not available in this browser');
  const text = string ?? url;
  if (text !== undefined) return writeText(text);
  if (image) return writeImage(image);
  throw new Error('Nothing to write');
}

function writeText(text: string): Promise<void> {
  if (!navigator.clipboard.writeText) {
    throw new Error('Writting to clipboard not supported in this browser');
  }
  return navigator.clipboard.writeText(text);
}

async function writeImage(image: Blob | string): Promise<void> {
  if (typeof ClipboardItem === 'undefined') {
    throw new Error('Writing images to the clipboard is not supported in this browser');
  }
  try {
    const bytes = typeof image === 'string' ? await (await fetch(image)).blob() : image;
    await navigator.clipboard.write([new ClipboardItem({ [bytes.type]: bytes })]);
  } catch (cause) {
    throw new Error(`Failed to write image: ${String(cause)}`, { cause });
  }
}
