export interface ShareKind {
  /** The service's own name, or the key of a text. */
  label: string;
  /** The service's own colour. */
  color: string;
  /** An icon of the font. A service that has none there shows its `letters`. */
  icon?: string;
  letters?: string;
  /** The address that takes the link at its end. Without one the link is copied. */
  address?: string;
}

// prettier-ignore
export const SHARE_KINDS: Record<string, ShareKind | undefined> = {
  facebook: { label: 'Facebook', color: '#1877f2', icon: 'facebook', address: 'https://www.facebook.com/sharer/sharer.php?u=' },
  twitter: { label: 'X', color: '#000000', letters: 'X', address: 'https://twitter.com/intent/tweet?url=' },
  linkedin: { label: 'LinkedIn', color: '#0a66c2', letters: 'in', address: 'https://www.linkedin.com/sharing/share-offsite/?url=' },
  pinterest: { label: 'Pinterest', color: '#bd081c', letters: 'P', address: 'https://pinterest.com/pin/create/button/?url=' },
  reddit: { label: 'Reddit', color: '#ff4500', icon: 'reddit', address: 'https://www.reddit.com/submit?url=' },
  tumblr: { label: 'Tumblr', color: '#36465d', letters: 't', address: 'https://www.tumblr.com/widgets/share/tool?canonicalUrl=' },
  mix: { label: 'Mix', color: '#e0610e', letters: 'M', address: 'https://mix.com/add?url=' },
  viber: { label: 'Viber', color: '#7360f2', icon: 'phone_in_talk', address: 'viber://forward?text=' },
  vk: { label: 'VK', color: '#0077ff', letters: 'VK', address: 'https://vk.com/share.php?url=' },
  telegram: { label: 'Telegram', color: '#0088cc', icon: 'telegram', address: 'https://t.me/share/url?url=' },
  messenger: { label: 'Messenger', color: '#0084ff', icon: 'messenger', address: 'fb-messenger://share/?link=' },
  whatsapp: { label: 'WhatsApp', color: '#128c7e', icon: 'chat', address: 'https://api.whatsapp.com/send?text=' },
  xing: { label: 'Xing', color: '#006567', letters: 'X', address: 'https://www.xing.com/spi/shares/new?url=' },
  line: { label: 'LINE', color: '#05a647', letters: 'L', address: 'https://social-plugins.line.me/lineit/share?url=' },
  sms: { label: 'share.sms', color: 'var(--good)', icon: 'sms', address: 'sms:?&body=' },
  email: { label: 'share.email', color: 'var(--note)', icon: 'mail', address: 'mailto:?body=' },
  copy: { label: 'share.copy', color: 'var(--ink-soft)', icon: 'link' },
};

const DEFAULT_KINDS = ['copy', 'email', 'whatsapp'];

/** The brand's choice in its order, as far as we know the kinds. */
export function shareKindsOf(chosen: unknown): string[] {
  const known = Array.isArray(chosen)
    ? chosen.filter((kind) => Object.hasOwn(SHARE_KINDS, kind))
    : [];
  return known.length ? known : DEFAULT_KINDS;
}
