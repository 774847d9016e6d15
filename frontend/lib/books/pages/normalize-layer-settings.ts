/*
 * Repairs the stored settings of a layer by a table that has one rule for each known setting of
 * each type. `normalizeLayerSettings` picks the table and `withRules` runs it, giving every rule
 * the stored value together with the whole stored record, so that a default can depend on another
 * setting. Corner points go through `withRules` as well, as records within the record. Settings
 * without a rule are left as they are.
 */
import type { CornerPoints, LayerSettings, LayerType, Point } from '@/frontend/lib/records/page'
import { finiteOr, finiteWithin, withFields } from '@/frontend/lib/values/document-values'
import { isRecord } from '@/frontend/lib/values/json-record'
import { BUBBLE_SHAPES } from '../bubbles/bubble-shapes'

type Stored = Readonly<Record<string, unknown>>

/** What a setting is taken for, whatever is stored. */
type Rule = (value: unknown, stored: Stored) => unknown

/**
 * Without bounds any finite number passes. With them a number outside is moved to the nearer
 * bound: `number(15, 8, 28)` turns 40 into 28, and a missing value into 15.
 */
const number =
  (otherwise: number, low = -Infinity, high = Infinity): Rule =>
  (value) =>
    finiteWithin(value, otherwise, low, high)

/**
 * An empty string counts as missing here, unlike under `given('string')`, which keeps it.
 */
const text =
  (otherwise: string): Rule =>
  (value) =>
    typeof value === 'string' && value ? value : otherwise

/**
 * Without a fallback, an unknown value becomes undefined, as for `outlineStyle`.
 */
const oneOf =
  (known: readonly string[], otherwise?: string): Rule =>
  (value) =>
    known.includes(value as string) ? value : otherwise

/**
 * Keeps null and undefined apart from a real value, so that no default is put in where nothing was
 * set.
 */
const unlessMissing =
  (rule: Rule): Rule =>
  (value, stored) =>
    value === undefined || value === null ? value : rule(value, stored)

/** Kept as it is stored; anything else counts as left out. */
const given =
  (...types: readonly string[]): Rule =>
  (value) =>
    types.includes(typeof value) ? value : undefined

const ownCorners: CornerPoints = {
  topLeft: { x: 0, y: 0 },
  topRight: { x: 1, y: 0 },
  bottomRight: { x: 1, y: 1 },
  bottomLeft: { x: 0, y: 1 },
}

/**
 * A corner that is missing or damaged falls back to its own place in the unit square, each
 * coordinate by itself: x 2 and y 'a' at the top left become x 1 and y 0.
 */
const corner =
  (own: Point): Rule =>
  (value) =>
    withRules(value, { x: number(own.x, 0, 1), y: number(own.y, 0, 1) })

const cornerRules: Record<string, Rule> = {
  topLeft: corner(ownCorners.topLeft),
  topRight: corner(ownCorners.topRight),
  bottomRight: corner(ownCorners.bottomRight),
  bottomLeft: corner(ownCorners.bottomLeft),
}

const frame: Record<string, Rule> = {
  // A missing zoom stays missing, but a stored null becomes 1, which is why `unlessMissing` would
  // not do here.
  imageZoom: (value, stored) => (value === undefined ? undefined : number(1, 1, 4)(value, stored)),
  cornerRadius: number(0, 0, 0.5),
  // Once a record is stored, all four corners are filled in; otherwise the layer has no corner
  // points at all.
  cornerPoints: (value) => (isRecord(value) ? withRules(value, cornerRules) : undefined),
}

/** The tip of a tail lies where the tail leaves its bubble, unless somebody has drawn it out. */
const tailTip =
  (base: string, otherwise: number, ofThought: number): Rule =>
  (value, stored) => {
    // Reads the base as stored, before its own rule clamps it. With a tailX of 1.2 the base
    // becomes 0.98 and an unset tip 1.2. A thought bubble ignores the base and takes its fixed
    // place.
    const unset = stored.shape === 'thoughtBubble' ? ofThought : finiteOr(stored[base], otherwise)
    return finiteWithin(value, unset, -0.5, 1.5)
  }

/**
 * An unset bend stays unset instead of becoming 0, which would be a real position.
 */
const tailBend = unlessMissing(number(0, -0.5, 1.5))

/**
 * The spread of `frame` comes first, so that a type can replace a shared rule with its own.
 */
const rules: Record<LayerType, Record<string, Rule>> = {
  placeholder: {
    ...frame,
    strokeStyle: oneOf(['hand-drawn'], 'solid'),
    strokeRoughness: number(1, 0, 2),
    strokeWidth: unlessMissing(number(1)),
  },
  image: {
    ...frame,
    breakoutSourceWidth: unlessMissing(number(0, 0)),
    breakoutSourceHeight: unlessMissing(number(0, 0)),
  },
  shape: {
    ...frame,
    shape: text('rectangle'),
    fill: text('transparent'),
    stroke: text('#111827'),
    strokeWidth: number(3),
    trapezoidInset: number(0.16, 0, 0.45),
  },
  bubble: {
    shape: oneOf(
      BUBBLE_SHAPES.map(({ id }) => id),
      'speechBubble',
    ),
    fill: text('#ffffff'),
    stroke: text('#111827'),
    strokeWidth: number(4),
    cornerRadius: number(0.18, 0, 1),
    tailX: number(0.72, 0.02, 0.98),
    tailY: number(1, 0.86, 1),
    tailTipX: tailTip('tailX', 0.72, 0.79),
    tailTipY: tailTip('tailY', 1, 0.96),
    tailWidth: number(0.08, 0.02, 0.2),
    tailStyle: oneOf(['none', 'curved'], 'pointed'),
    tailCurve: number(0.12, -0.3, 0.3),
    tailMidX: tailBend,
    tailMidY: tailBend,
    bumpCount: number(8, 6, 16),
    rayCount: number(15, 8, 28),
    variation: number(0, 0, 1),
    variationSeed: number(0, 0, 1_000_000),
    outlineStyle: oneOf(['solid', 'dashed', 'dotted', 'double', 'rough']),
    // Only a real true counts; the string 'true' gives false.
    shadow: (value) => value === true,
    shadowOffset: number(4, 1, 12),
    shadowOpacity: number(0.22, 0, 0.7),
  },
  text: {
    text: given('string'),
    fontFamily: given('string'),
    fontSize: given('number'),
    fontWeight: given('string', 'number'),
    fontStyle: given('string'),
    color: given('string'),
    align: given('string'),
    lineHeight: given('number'),
    backgroundColor: given('string'),
    strokeColor: given('string'),
    strokeWidth: given('number'),
    opacity: given('number'),
  },
  group: {},
}

/** The settings of a layer as every reader may rely on them. Those that nobody here knows stay. */
export function normalizeLayerSettings<Type extends LayerType>(
  type: Type,
  stored: unknown,
): LayerSettings[Type] {
  return withRules(stored, rules[type])
}

/**
 * Rules see the stored record and not each other's results, so their order in a table has no
 * effect. A rule given its own result must return it unchanged, or a page that is already whole
 * would become a new object on each pass.
 */
function withRules(value: unknown, rules: Record<string, Rule>): Stored {
  const stored = isRecord(value) ? value : {}
  const fields = Object.entries(rules).map(([name, rule]) => [name, rule(stored[name], stored)])
  return withFields(stored, Object.fromEntries(fields) as Stored)
}
