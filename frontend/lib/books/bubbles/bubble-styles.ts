import type { BubbleSettings, PageLayer, TextSettings } from '@/frontend/lib/records/page'
import { isRecord } from '@/frontend/lib/values/json-record'
import { isBubbleShape } from './bubble-shapes'
import { findBubbleText } from './bubble-text'

/** A look of speech bubbles, kept under a name. */
export interface BubbleStyle {
  id: string
  name: string
  /** The book that it belongs to. One of the person's library has none. */
  project_id?: string | null
  settings: BubbleStyleSettings
}

/** The shape and finish of a bubble, and how its words are set. What they say, and where it stands, is its own. */
export type BubbleStyleSettings = BubbleSettings & { textStyle?: TextSettings }

const BUBBLE_STYLE_KEYS = [
  'shape',
  'fill',
  'stroke',
  'strokeWidth',
  'cornerRadius',
  'opacity',
  'tailStyle',
  'tailX',
  'tailY',
  'tailTipX',
  'tailTipY',
  'tailMidX',
  'tailMidY',
  'tailWidth',
  'tailCurve',
  'bumpCount',
  'rayCount',
  'variation',
  'variationSeed',
  'contourPoints',
  'outlineStyle',
  'shadow',
  'shadowOffset',
  'shadowOpacity',
] as const

const BUBBLE_TEXT_STYLE_KEYS = [
  'fontFamily',
  'fontSize',
  'fontWeight',
  'fontStyle',
  'color',
  'align',
  'lineHeight',
  'autoFit',
  'strokeColor',
  'strokeWidth',
] as const

export function toBubbleStyleSettings(bubble: BubbleSettings, words?: TextSettings): BubbleStyleSettings {
  return {
    ...present(bubble, BUBBLE_STYLE_KEYS),
    shape: isBubbleShape(bubble.shape) ? bubble.shape : 'speechBubble',
    ...(words && { textStyle: textStyleOf(words) }),
  }
}

/** What the style leaves out falls back to its default. */
export function applyBubbleStyle(bubble: BubbleSettings, style: BubbleStyleSettings): BubbleSettings {
  const others = Object.entries(bubble).filter(([key]) => !BUBBLE_STYLE_KEYS.includes(key as never))
  return { ...Object.fromEntries(others), ...toBubbleStyleSettings(style) }
}

export function applyBubbleTextStyle(words: TextSettings, { textStyle }: BubbleStyleSettings): TextSettings {
  return isRecord(textStyle) ? { ...words, ...textStyleOf(textStyle) } : words
}

function textStyleOf(words: TextSettings): TextSettings {
  const style = present(words, BUBBLE_TEXT_STYLE_KEYS)
  return 'fontWeight' in style ? { ...style, fontWeight: String(style.fontWeight) } : style
}

function present<Settings extends object, Key extends keyof Settings>(
  settings: Settings,
  keys: readonly Key[],
): Pick<Settings, Key> {
  const held = keys.flatMap((key) => {
    const value = settings[key] ?? undefined
    return value === undefined ? [] : [[key, value]]
  })
  return Object.fromEntries(held) as Pick<Settings, Key>
}

/** Replaces all settings of a bubble, and those of its words where they are given. What it says stays unless told. */
export function updateBubbleAndWords(
  layers: readonly PageLayer[],
  bubbleId: string,
  bubble: BubbleSettings,
  words?: TextSettings,
  text?: string,
): PageLayer[] {
  const own = words && findBubbleText(layers, bubbleId)
  return layers.map((layer) => {
    if (layer.id === bubbleId) return { ...layer, settings: bubble }
    if (layer !== own) return layer
    return { ...own, settings: { ...words, text: text ?? own.settings.text } }
  })
}

/** A bubble of the page in a saved style, with its words. */
export function styleBubble(
  layers: readonly PageLayer[],
  bubbleId: string,
  style: BubbleStyleSettings,
): PageLayer[] {
  const bubble = layers.find(({ id }) => id === bubbleId)
  const words = findBubbleText(layers, bubbleId)
  if (!bubble) return [...layers]
  return updateBubbleAndWords(
    layers,
    bubbleId,
    applyBubbleStyle(bubble.settings, style),
    words && applyBubbleTextStyle(words.settings, style),
  )
}
