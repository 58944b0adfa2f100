import {
  Directive,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  type OnDestroy,
  type OnInit,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { type Tile, VisibleItemsService } from './visible-items.service';

/** Tells a list tile whether it is near the screen, so that it draws its content only then. */
@Directive({ selector: '[appIntersectionObserver]' })
export class IntersectionObserverDirective implements Tile, OnInit, OnChanges, OnDestroy {
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly visibleItemsService = inject(VisibleItemsService);

  /** Unique among the tiles on the screen. */
  @Input() itemId: unknown;
  @Output() readonly visibilityChange = new EventEmitter<boolean>();

  visible = false;

  ngOnInit(): void {
    this.visibleItemsService.register(this.itemId, this);
  }

  /** A list that reuses its views gives the tile another id; the old one goes to another tile. */
  ngOnChanges({ itemId }: SimpleChanges): void {
    if (!itemId || itemId.firstChange) return;
    this.visibleItemsService.unregister(itemId.previousValue, this);
    this.visibleItemsService.register(this.itemId, this);
  }

  ngOnDestroy(): void {
    this.visibleItemsService.unregister(this.itemId, this);
  }

  getElement(): HTMLElement {
    return this.element.nativeElement;
  }

  setVisible(visible: boolean): void {
    if (visible === this.visible) return;
    this.visible = visible;
    this.visibilityChange.emit(visible);
  }
}
