import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, filter } from 'rxjs';
import { latestOnly } from '../../../core/answers';
import { DataService } from '../../../core/backend/data.service';
import { storeClock } from '../../../core/context/directory/store-clock';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { Store } from '../../../model/store/store';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { TimeService } from '../../../util/time/time.service';
import { MenuPrompts } from '../page/state/menu-prompts';
import { MenuState } from '../page/state/menu-state';

/** A text of the brand's, with its variants for each language. */
export interface Article {
  title?: string;
  body?: string;
  /** The occasions on which it is shown. */
  trigger?: string | string[];
  /** The codes of the menu periods in which it is shown; in all without any. */
  periods?: string | string[] | null;
}

/** The articles that greet a guest who enters the menu while these periods are open. */
export function entryArticles(
  articles: readonly Article[],
  openCodes: readonly unknown[],
): Article[] {
  const isDue = ({ periods }: Article) =>
    periods == null || [periods].flat().some((code) => openCodes.includes(code));
  return articles.filter((article) => article.trigger?.includes('enter-menu') && isDue(article));
}

/** Fetches the brand's articles, and shows those that are meant for entering the menu. */
@Injectable()
export class EntryArticles {
  private readonly destroyRef = inject(DestroyRef);
  private readonly context = inject(MainContext);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly timeService = inject(TimeService);
  private readonly orderContext = inject(OrderContext);
  private readonly state = inject(MenuState);
  private readonly prompts = inject(MenuPrompts);

  private readonly latest = latestOnly();
  /** A sign-in loads the menu anew, also for a guest who has just been greeted. */
  private lastGreeting?: string;

  /** All of them, for the store's information. */
  restaurantInfo?: Article[];

  getArticles(): void {
    const brandId = this.context.brandId ?? this.state.address.brandId;
    this.dataService
      .get<Article[]>('/api/v1/store/article.json', { brandId }, true)
      .pipe(
        this.latest,
        catchError(() => EMPTY),
        filter((articles) => articles?.length > 0),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((articles) => {
        this.restaurantInfo = articles;
        this.show(entryArticles(articles, this.openPeriodCodes()));
      });
  }

  private show(articles: Article[]): void {
    const greeting = JSON.stringify([this.orderContext.storeId, articles]);
    this.prompts.drop('articles');
    if (!articles.length || greeting === this.lastGreeting) return;
    this.prompts.add('articles', () => {
      this.lastGreeting = greeting;
      this.dialogService.openAux('directory/article', { articles });
    });
  }

  private openPeriodCodes(): unknown[] {
    const { store } = this.orderContext;
    if (!store) return [];
    const now = storeClock(store, this.timeService.getTime());
    return Store.checkTimeWithinPeriods(store, now).map(({ code }) => code);
  }
}
