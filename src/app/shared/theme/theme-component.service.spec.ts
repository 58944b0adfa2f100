/*
 * Tests that themed components appear with their inputs, that late or failed loads do no harm, and
 * that constants follow the current theme. `start` registers fake loaders and returns the service
 * with `show`, which loads into the one container of a host and reads the text that results. The
 * standard theme needs no loader, so its button serves as the known content.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  NgModule,
  type OnInit,
  type Type,
  ViewContainerRef,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  LAZY_MODULE_LOADERS,
  type LazyModuleLoaders,
} from '../../platform/container/lazy-load.service';
import { ThemeComponentService } from './theme-component.service';
import { ThemeConstants } from './theme-constants';

/**
 * Builds its text in `ngOnInit`, so "Tea of grid" appears only if the inputs were assigned before
 * the first check.
 */
@Component({ template: '{{ atStart }}', changeDetection: ChangeDetectionStrategy.Eager })
class CardComponent implements OnInit {
  parent = '';
  name = '';
  atStart = '';

  ngOnInit(): void {
    this.atStart = `${this.name} of ${this.parent}`;
  }
}

const cardOnly = (key: string) => (key === 'item-card' ? CardComponent : undefined);

@NgModule()
class CuteModule extends ThemeConstants {
  /**
   * The `gap` of 0 tells a constant that is falsy from one that is missing.
   */
  override constants = { kiosk: { rowHeight: 500, gap: 0 } };
  getComponent = cardOnly;
}

/**
 * Answers through its static method, and throws when constructed, so a resolver that made an
 * instance of it would fail the test.
 */
class OrderingModule {
  static getComponent = cardOnly;

  constructor() {
    throw new Error('The ordering module must exist only once');
  }
}

@Component({ template: '', changeDetection: ChangeDetectionStrategy.Eager })
class HostComponent {
  readonly container = inject(ViewContainerRef);
}

function start(loaders: LazyModuleLoaders) {
  // `byod` is the loader for any theme that is neither standard nor one of the menu's, such as
  // `unlisted` below.
  const useValue = { byod: async () => OrderingModule, ...loaders };
  TestBed.configureTestingModule({ providers: [{ provide: LAZY_MODULE_LOADERS, useValue }] });
  const service = TestBed.inject(ThemeComponentService);
  const fixture = TestBed.createComponent(HostComponent);
  const show = async (theme: string, key: string) => {
    await service.loadComponent(
      theme,
      key,
      'grid',
      { name: 'Tea' },
      fixture.componentInstance.container,
    );
    fixture.detectChanges();
    // A view container inserts its components after its anchor, as siblings and not as children.
    // With an empty container there is no sibling, which gives undefined.
    return (fixture.nativeElement as Element).nextElementSibling?.textContent;
  };
  return { service, show };
}

describe('ThemeComponentService', () => {
  it('shows each theme’s component with its inputs, and loads a theme once', async () => {
    const cute = vi.fn(async () => CuteModule);
    const { show } = start({ cute });

    expect(await show('standard', 'button')).toBe('HELLO');
    expect(await show('cute', 'item-card')).toBe('Tea of grid');
    // A theme without the key does not borrow the standard button: the container is cleared and
    // stays empty.
    expect(await show('cute', 'button')).toBeUndefined();
    expect(await show('unlisted', 'item-card')).toBe('Tea of grid');
    expect(cute).toHaveBeenCalledOnce();
  });

  it('lets the later request win over a slow earlier one', async () => {
    let arrive!: (module: Type<unknown>) => void;
    const { show } = start({ cute: () => new Promise((resolve) => (arrive = resolve)) });
    // Not awaited, so this request is still pending when the next one takes over the container.
    // Its module then arrives to find a newer request noted, and HELLO stays.
    const slow = show('cute', 'item-card');
    await show('standard', 'button');
    arrive(CuteModule);
    expect(await slow).toBe('HELLO');
  });

  it('reads the constants of the theme that was switched to', async () => {
    const { service } = start({ cute: async () => CuteModule });
    const published: unknown[] = [];
    service.theme$.subscribe((theme) => published.push(theme));
    const read = (theme: string, path: string) => {
      service.setTheme(theme);
      return service.getThemeConstant(path, 180);
    };

    expect(await read('standard', 'kiosk.rowHeight')).toBe(180);
    expect(await read('cute', 'kiosk.rowHeight')).toBe(500);
    expect(await read('cute', 'kiosk.gap')).toBe(0);
    // The ordering module comes as a class, not as an instance of `ThemeConstants`, so the
    // fallback is returned.
    expect(await read('unlisted', 'kiosk.rowHeight')).toBe(180);
    // Four reads publish two switches: `standard` is the theme at start and the second `cute`
    // changes nothing. The leading undefined is the subject's initial value.
    expect(published).toEqual([undefined, 'cute', 'unlisted']);
  });

  it('goes on as it was when a theme cannot be loaded', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const flat = vi.fn(() => Promise.reject(new Error('offline')));
    const { service, show } = start({ flat });
    await show('standard', 'button');
    service.setTheme('flat');

    expect(await show('flat', 'button')).toBe('HELLO');
    expect(await service.getThemeConstant('kiosk.rowHeight', 180)).toBe(180);
    // The rejected promise stays in the cache, so reading the constant after the failed `show`
    // does not call the loader again.
    expect(flat).toHaveBeenCalledOnce();
  });
});
