import type { ChapterPage, PageBackground, PageLayer } from '@/frontend/lib/records/page'
import { finiteOr, givenFields, mapItems, withFields } from '@/frontend/lib/values/document-values'
import { isRecord } from '@/frontend/lib/values/json-record'
import { findText, readText } from '@/frontend/lib/values/stored-record'
import { createLayerId, isLayerType, layerName } from './create-layer'
import { normalizeLayerSettings } from './normalize-layer-settings'
import { getPagePreset } from './page-presets'

/**
 * A page as every reader may rely on it, whoever has stored it. What is whole already stays the same object, so that
 * an edit of one layer redraws only that one.
 */
export function normalizePage(stored: unknown, index = 0): ChapterPage {
  const page = isRecord(stored) ? stored : {}
  const format = getPagePreset(undefined)
  return onlyFields(page, {
    id: findText(page.id) ?? createLayerId('page'),
    name: trimmed(page.name) ?? `Page ${index + 1}`,
    order: whole(page.order, index),
    widthPx: Math.max(1, whole(page.widthPx, format.widthPx)),
    heightPx: Math.max(1, whole(page.heightPx, format.heightPx)),
    dpi: atLeastOne(page.dpi, format.dpi),
    preset: findText(page.preset) ?? format.id,
    templateId: findText(page.templateId) ?? 'blank',
    background: normalizeBackground(page.background),
    layers: liftBreakouts(normalizeEach(page.layers, normalizeLayer)),
    metadata: isRecord(page.metadata) ? page.metadata : undefined,
  })
}

export function normalizeLayer(stored: unknown, index = 0): PageLayer {
  const layer = isRecord(stored) ? stored : {}
  const type = isLayerType(layer.type) ? layer.type : 'placeholder'
  return onlyFields(layer, {
    id: findText(layer.id) ?? createLayerId('layer'),
    type,
    name: trimmed(layer.name) ?? layerName(type, index),
    parentId: findText(layer.parentId),
    visible: layer.visible !== false,
    locked: layer.locked === true,
    x: finiteOr(layer.x, 0),
    y: finiteOr(layer.y, 0),
    width: Math.max(1, finiteOr(layer.width, 300)),
    height: Math.max(1, finiteOr(layer.height, 200)),
    rotation: finiteOr(layer.rotation, 0),
    zIndex: whole(layer.zIndex, index + 1),
    settings: normalizeLayerSettings(type, layer.settings),
  })
}

/** Entries that are no records are left out. */
export function normalizeEach<Item>(
  stored: unknown,
  normalize: (entry: unknown, index: number) => Item,
): Item[] {
  const list: unknown[] = Array.isArray(stored) ? stored : []
  const records = list.every(isRecord) ? list : list.filter(isRecord)
  return mapItems<unknown, Item>(records, normalize) as Item[]
}

function normalizeBackground(stored: unknown): PageBackground {
  const background = isRecord(stored) ? stored : {}
  return onlyFields(background, {
    type: background.type === 'image' ? 'image' : 'color',
    color: findText(background.color) ?? '#ffffff',
    imageUrl: findText(background.imageUrl),
    fit: findText(background.fit) ?? 'cover',
    imagePositionX: finite(background.imagePositionX),
    imagePositionY: finite(background.imagePositionY),
  })
}

/**
 * Pictures that step out of their panel lie above the whole page. Those from before this was so are lifted once;
 * afterwards they stay where somebody puts them.
 */
function liftBreakouts(layers: PageLayer[]): PageLayer[] {
  let highest = Math.max(0, ...layers.map(({ zIndex }) => zIndex))
  return mapItems(layers, (layer) => {
    if (layer.type !== 'image' || !findText(layer.settings.breakoutPanelId)) return layer
    if (layer.settings.breakoutStackVersion === 1) return withFields(layer, { parentId: undefined })
    const settings = { ...layer.settings, breakoutStackVersion: 1 }
    return withFields(layer, { parentId: undefined, zIndex: ++highest, settings })
  }) as PageLayer[]
}

/** The record with these fields alone; the stored one itself if it is just that. */
function onlyFields<Fields extends object>(stored: object, fields: Fields): Fields {
  const given = givenFields(fields)
  const isMore = Object.keys(stored).some((name) => !Object.hasOwn(given, name))
  return isMore ? given : withFields(stored, given)
}

const finite = (value: unknown) => (Number.isFinite(value) ? (value as number) : undefined)

const trimmed = (value: unknown) => findText(readText(value).trim())

/** Printed with less than a pixel to the inch, a page would be many metres wide. */
function atLeastOne(value: unknown, otherwise: number): number {
  const number = whole(value, otherwise)
  return number < 1 ? otherwise : number
}

const whole = (value: unknown, otherwise: number) => Math.trunc(finiteOr(value, otherwise))
