/** The route data that shape the frame of a dialog. */
export interface FrameData {
  width?: string;
  height?: string;
  minWidth?: string;
  maxWidth?: string;
  minHeight?: string;
  maxHeight?: string;
  /** Of a page: the size that it takes in place of its mount's. */
  ownSize?: Pick<FrameData, 'width' | 'height'>;
  background?: string;
  containerClass?: string;
  /** The screen classes that the dialog is made for. */
  platforms?: string[];
}

export type Style = Record<string, string>;

const FULL_SCREEN: Style = { minHeight: '100%', maxHeight: '100%', width: '100%', height: '100%' };

export function makeModalStyle(data: FrameData, mobile: boolean): Style {
  const background = data.background ?? 'white';
  if (mobile) return { ...FULL_SCREEN, background };
  return {
    width: data.width ?? 'initial',
    height: data.height ?? 'initial',
    minWidth: data.minWidth ?? 'initial',
    minHeight: data.minHeight ?? 'initial',
    // A dialog that is larger than the window would hide its own buttons.
    maxWidth: data.maxWidth ?? '100%',
    maxHeight: data.maxHeight ?? '100%',
    background,
  };
}

export function makeInnerStyle(data: FrameData): Style {
  return { background: data.background ?? 'transparent' };
}

export function makeOverlayStyle(overlay: string | null): Style {
  return overlay === 'translucent' ? { backgroundColor: 'rgba(0, 0, 0, 0.32)' } : {};
}
