/*
 * Puts a fixed square into the page and turns its clicks into `tap` or `close` calls. Looks and
 * readiness are separate: `show` and `hide` swap sets of inline styles, while `followMode` alone
 * decides whether the square receives the pointer, so a hidden one still takes taps in debug mode.
 * The settings are read through a function at each use, so a change needs no new trigger.
 */
import type { DebugConfig, TriggerPosition } from './debug-config';
import { Draggable } from './draggable';

type Style = Partial<CSSStyleDeclaration>;

/**
 * Clears what a drag or another corner has set. The corners name only the sides they use, so an
 * old `left: 10px` or `right: auto` would otherwise remain.
 */
const UNPLACED: Style = { top: '', right: '', bottom: '', left: '', transform: '' };

const CORNERS: Record<TriggerPosition, Style> = {
  'top-left': { top: '0', left: '0' },
  'top-right': { top: '0', right: '0' },
  'bottom-left': { bottom: '0', left: '0' },
  'bottom-right': { bottom: '0', right: '0' },
  'top-middle': { top: '0', left: '50%', transform: 'translateX(-50%)' },
};

// Fixed colours, not the brand's: this must work on a page whose styles are what is broken.
const SQUARE: Style = {
  position: 'fixed',
  zIndex: '999999',
  display: 'grid',
  placeItems: 'center',
  boxSizing: 'border-box',
  borderRadius: '4px',
  transition: 'opacity 0.2s, background 0.2s',
};
/**
 * Transparent instead of `display: none`, because an element that is not displayed receives no
 * clicks.
 */
const HIDDEN: Style = {
  opacity: '0',
  background: 'transparent',
  border: 'none',
  cursor: 'default',
};
const SHOWN: Style = {
  opacity: '1',
  background: 'rgba(0, 122, 255, 0.15)',
  border: '1px dashed rgba(0, 122, 255, 0.5)',
  cursor: 'grab',
};
const CLOSE_BUTTON: Style = {
  width: '36px',
  height: '36px',
  padding: '0',
  border: '2px solid white',
  borderRadius: '50%',
  background: '#d32f2f',
  color: 'white',
  cursor: 'pointer',
};

/** The invisible square whose taps open the debug console. Once shown, it offers to close it. */
export class HiddenTrigger {
  private readonly square = document.createElement('div');
  private readonly closeButton = document.createElement('button');

  constructor(
    private readonly config: () => DebugConfig,
    actions: { tap: () => void; close: () => void },
  ) {
    const { square, closeButton } = this;
    Object.assign(closeButton, {
      id: 'debug-trigger-close',
      type: 'button',
      textContent: '✕',
      ariaLabel: 'Close the debug console',
    });
    Object.assign(closeButton.style, CLOSE_BUTTON);
    square.id = 'debug-hidden-trigger';
    Object.assign(square.style, SQUARE);
    square.append(closeButton);

    const draggable = new Draggable(square);
    square.addEventListener('click', (click) => {
      const closes = click.target === closeButton;
      // The close button works even when debug mode is off; other clicks are then left untouched.
      if (!closes && !config().enabled) return;
      click.preventDefault();
      click.stopImmediatePropagation();
      // Asked before the target matters, so a drag that ends on the close button does not close
      // the console. Asking also resets the answer for the next click.
      if (draggable.takeDrag()) return;
      if (closes) actions.close();
      else actions.tap();
    });

    // Both run before the square joins the page, so it is placed and styled from the start.
    this.hide();
    this.followMode();
    document.body.append(square);
  }

  /** Takes taps in debug mode, and lets them through to the page otherwise. */
  followMode(): void {
    this.square.style.pointerEvents = this.config().enabled ? 'auto' : 'none';
  }

  /**
   * Leaves the position alone: a square that was dragged stays where it is.
   */
  show(): void {
    Object.assign(this.square.style, SHOWN);
    this.closeButton.style.display = 'block';
  }

  /** Makes the square invisible and puts it back in its corner. */
  hide(): void {
    const { hiddenTriggerPosition, hiddenTriggerSize } = this.config();
    const side = `${hiddenTriggerSize}px`;
    Object.assign(this.square.style, HIDDEN, UNPLACED, { width: side, height: side });
    // Must follow the clearing above, which would wipe the corner again. The position comes from
    // the brand's data unchecked, so an unknown one falls back to the top middle.
    Object.assign(this.square.style, CORNERS[hiddenTriggerPosition] ?? CORNERS['top-middle']);
    this.closeButton.style.display = 'none';
  }

  remove(): void {
    this.square.remove();
  }
}
