/*
 * Draws the message dialog for an item with three lines of up to ten characters, then checks its
 * fields and what Confirm writes to the item.
 */
import { setUpApp } from '@test/pages/app';
import { drawDialog } from '@test/records/sets';
import { ItemRemarkDialogComponent } from './item-remark-dialog.component';

describe('the message of an item', () => {
  it('starts with the earlier lines, and answers those that are not blank', () => {
    setUpApp();
    const custom = { message: ['x', 'y'], recipient: 'Ann' };
    const data = { name: 'Cake', messageLimit: 3, messageMaxLength: 10, custom };
    const { all, texts, press } = drawDialog(ItemRemarkDialogComponent, { data });
    const type = (line: number, text: string) => {
      const field = all('input')[line] as HTMLInputElement;
      field.value = text;
      field.dispatchEvent(new Event('input'));
    };
    expect(texts('label')).toEqual(['line 1', 'line 2', 'line 3']);
    expect(all('input[maxlength="10"]')).toHaveLength(3);

    press('Clear', 'Clear');
    // With both earlier lines emptied no line holds text, so Confirm is disabled.
    expect(texts('button:disabled')).toEqual(['Confirm']);
    type(0, ' Happy');
    type(1, '  ');
    type(2, 'day');
    press('Confirm');
    // Trimming only decides which lines stay, so ' Happy' keeps its space. The recipient goes
    // because custom is replaced whole.
    expect(data.custom).toEqual({ message: [' Happy', 'day'] });
  });
});
