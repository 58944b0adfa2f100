/*
 * Checks that a group's missing category leaves an `undefined` in its place, so that the others
 * keep their positions.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { CategoryGroups } from './category-groups';

it("leaves a gap for a group's category that is not available", () => {
  const { place } = openBistro();
  place('rice').category.id = 7;
  // The id is the text "7" here and the number 7 in the category; they must still match.
  const group = { id: 'food', categoryIds: ['breakfast', '7'] };
  const categories = TestBed.inject(CategoryGroups).categoriesOf(group);
  expect(categories).toEqual([undefined, place('rice').category]);
});
