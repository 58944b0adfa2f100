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

    it('goes home when there is no step to go back', async () => {
      vi.stubGlobal('navigation', { canGoBack: false });
      await visit('/inbox', { routes });
      tap('Close');
      await arrivalAt('/app/home/brand/1');
    });
  });
});
