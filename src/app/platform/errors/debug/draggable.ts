/** A press that moves further than this, in pixels along either axis, is a drag. */
const DRAG_THRESHOLD = 5;

/** Lets the mouse move a fixed element by a handle. */
export class Draggable {
  private hasMoved = false;

  constructor(
    private readonly element: HTMLElement,
    handle: HTMLElement = element,
  ) {
    handle.addEventListener('mousedown', (press) => this.start(press));
  }

  /** Whether the last press was a drag, whose closing click means nothing. Answers true once. */
  takeDrag(): boolean {
    const { hasMoved } = this;
    this.hasMoved = false;
    return hasMoved;
  }

  private start(press: MouseEvent): void {
    press.preventDefault();
    this.hasMoved = false;
    const origin = this.element.getBoundingClientRect();
    const follow = (move: MouseEvent) => {
      const dx = move.clientX - press.clientX;
      const dy = move.clientY - press.clientY;
      this.hasMoved ||= Math.max(Math.abs(dx), Math.abs(dy)) > DRAG_THRESHOLD;
      if (!this.hasMoved) return;
      Object.assign(this.element.style, {
        left: `${origin.left + dx}px`,
        top: `${origin.top + dy}px`,
        width: `${origin.width}px`,
        height: `${origin.height}px`,
        right: 'auto',
        bottom: 'auto',
        transform: 'none',
      });
    };
    document.addEventListener('mousemove', follow);
    document.addEventListener('mouseup', () => document.removeEventListener('mousemove', follow), {
      once: true,
    });
  }
}
