/*
 * Checks by their subtitles which models listModels keeps and in what order.
 */
import { expect, test } from 'vitest'
import { listModels } from './listed-models'

const model = (entityType: 'character' | 'item', entityName: string, entryId: string) => ({
  entityType,
  entityId: entityName,
  entityName,
  entryId,
  glbUrl: '/',
})
/**
 * Tove's two entries are separated by an item, so the first case passes only if grouping brings
 * them together.
 */
const catalog = [
  model('character', 'Tove', 'coat'),
  model('item', 'Lantern', 'old'),
  model('character', 'Tove', 'dress'),
]
/**
 * Fills numbered placeholders and leaves the English as it is, so “Model {0}” with 2 gives “Model
 * 2”.
 */
const copy = (english: string, ...values: unknown[]) =>
  english.replace(/\{(\d)\}/g, (_match, index) => String(values[Number(index)]))

test.each([
  ['all', '', ['Character · Model 1', 'Character · Model 2', 'Item']],
  ['all', ' MODEL 2 ', ['Character · Model 2']],
  ['item', 'tove', []],
] as const)('%s models with “%s”', (filter, search, subtitles) => {
  expect(listModels(catalog, { filter, search }, copy).map(({ subtitle }) => subtitle)).toEqual(subtitles)
})
