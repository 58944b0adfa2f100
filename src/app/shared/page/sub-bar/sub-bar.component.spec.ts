import { TestBed } from '@angular/core/testing';
import { ANY_ROUTE, arrivalAt, routerAtRest, visit } from '@test/fakes/browser-history';
import { setUpApp } from '@test/pages/app';
import { SubBarComponent } from './sub-bar.component';

function tap(label: string, within: ParentNode = document): void {
  within.querySelector<HTMLElement>(`button[aria-label="${label}"]`)!.click();
}

describe('SubBarComponent', () => {
  it.each([
    ['Back', {}, ['backed']],
    ['Close', {}, []],
    ['Close', { customCloseLogic: true }, ['closed']],
    ['Close', { customCloseLogic: true, closeBackBehaviour: true }, ['backed']],
  ])('%s with %o tells its host %j', (label, inputs, events) => {
    setUpApp();
    const fixture = TestBed.createComponent(SubBarComponent);
    const bar = Object.assign(fixture.componentInstance, inputs);
    const heard: string[] = [];
    bar.backed.subscribe(() => heard.push('backed'));
    bar.closed.subscribe(() => heard.push('closed'));
    fixture.detectChanges();

    tap(label, fixture.nativeElement);

    expect(heard).toEqual(events);
  });

  describe('on an ordinary page', () => {
    const routes = [{ path: 'inbox', component: SubBarComponent }, ...ANY_ROUTE];

    it.each(['Back', 'Close'])('%s goes one step back, even when tapped twice', async (label) => {
      const { router } = await visit('/first', { routes });
      await router.navigateByUrl('/second');
      await router.navigateByUrl('/inbox');
      await routerAtRest();

      tap(label);
      await Promise.resolve();
      tap(label);

      await arrivalAt('/second');
      expect(await routerAtRest()).toBe('/second');
    });

    it.each([
      ['the browser says so', { canGoBack: false }],
      ['an older one has begun here, with a further page ahead', undefined],
    ])('goes home when there is no step to go back: %s', async (_, navigation) => {
      vi.stubGlobal('navigation', navigation);
      const length = vi.spyOn(history, 'length', 'get').mockReturnValue(1);
      await visit('/inbox', { routes });
      length.mockReturnValue(2);
      tap('Close');
      await arrivalAt('/app/home/brand/1');
    });
  });
});
