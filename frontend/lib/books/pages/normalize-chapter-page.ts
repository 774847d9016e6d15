import type { ChapterPage, PageBackground, PageLayer } from '@/frontend/lib/records/page'
import { finiteOr, givenFields, mapItems, withFields } from '@/frontend/lib/values/document-values'
import { isRecord } from '@/frontend/lib/values/json-record'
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
    id: filled(page.id) ?? createLayerId('page'),
    name: trimmed(page.name) ?? `Page ${index + 1}`,
    order: whole(page.order, index),
    widthPx: Math.max(1, whole(page.widthPx, format.widthPx)),
    heightPx: Math.max(1, whole(page.heightPx, format.heightPx)),
    dpi: Math.max(1, whole(page.dpi, format.dpi)),
    preset: filled(page.preset) ?? format.id,
    templateId: filled(page.templateId) ?? 'blank',
    background: normalizeBackground(page.background),
    layers: liftBreakouts(normalizeEach(page.layers, normalizeLayer)),
    metadata: isRecord(page.metadata) ? page.metadata : undefined,
  })
}

export function normalizeLayer(stored: unknown, index = 0): PageLayer {
  const layer = isRecord(stored) ? stored : {}
  const type = isLayerType(layer.type) ? layer.type : 'placeholder'
  return onlyFields(layer, {
    id: filled(layer.id) ?? createLayerId('layer'),
    type,
    name: trimmed(layer.name) ?? layerName(type, index),
    parentId: filled(layer.parentId),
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
    color: filled(background.color) ?? '#ffffff',
    imageUrl: filled(background.imageUrl),
    fit: filled(background.fit) ?? 'cover',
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
    if (layer.type !== 'image' || !filled(layer.settings.breakoutPanelId)) return layer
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

const filled = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

const finite = (value: unknown) => (Number.isFinite(value) ? (value as number) : undefined)

const trimmed = (value: unknown) => (typeof value === 'string' ? filled(value.trim()) : undefined)

const whole = (value: unknown, otherwise: number) => Math.trunc(finiteOr(value, otherwise))
