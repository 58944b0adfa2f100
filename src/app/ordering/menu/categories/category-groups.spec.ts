import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { CategoryGroups } from './category-groups';

it("leaves a gap for a group's category that is not available", () => {
  const { place } = openBistro();
  const group = { id: 'food', categoryIds: ['breakfast', 'mains'] };
  const categories = TestBed.inject(CategoryGroups).categoriesOf(group);
  expect(categories).toEqual([undefined, place('rice').category]);
});
