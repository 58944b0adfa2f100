import { DecimalPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Badge } from '../../model/menu/badge';
import type { Store } from '../../model/store/store';
import { CrmStoreService } from '../../shared/member/services/crm-store.service';
import { IconComponent } from '../../shared/pictures/icon.component';
import { ImgComponent } from '../../shared/pictures/img.component';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { directoryTags } from '../cards/tags/directory-tags';
import { StoreTagComponent } from '../cards/tags/store-tag.component';

/** A store that can be looked at, not ordered from. */
@Component({
  selector: 'app-store-card',
  imports: [
    DecimalPipe,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    StoreTagComponent,
    TranslatePipe,
  ],
  templateUrl: './store-list-card.component.html',
  styleUrls: ['../cards/store-card.component.scss', './store-list-card.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoreListCardComponent implements OnInit {
  private readonly storeService = inject(CrmStoreService);

  @Input({ required: true }) store!: Store;
  @Input() language?: string | null;
  @Output() readonly selected = new EventEmitter<void>();

  protected closed = false;
  protected badges: Badge[] = [];

  ngOnInit(): void {
    this.closed = !this.storeService.isStoreOpened(this.store);
    this.badges = directoryTags(this.store);
  }
}
