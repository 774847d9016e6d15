/*
 * Turns timed cues into one ASS document with a single style, to which each dialogue line refers.
 * The look is settled first: what the caller gives goes before the preset, and the preset before
 * fixed defaults. If a highlight colour results, the words carry karaoke marks, otherwise they are
 * written plainly. Sizes and margins follow from the picture's width and height, which the header
 * repeats as the script's resolution.
 */
import { hash } from '../random'
import type { Cue } from './cues'

export interface SubtitleLook {
  /**
   * “glass” when left out.
   */
  preset?: string
  /** "top", "center" or "bottom". */
  position?: string
  /** "none", "min", "mid" or "max". */
  shadow?: string
  font?: string
  /**
   * From 600 on the words are bold. Zero counts as left out, so the preset decides.
   */
  weight?: number
  /** As "#ffd400", like that of the word that is being spoken. */
  color?: string
  /**
   * Giving one makes the words light up in turn, even with a preset that has no highlight.
   */
  highlightColor?: string
}

interface Preset {
  font: string
  color: string
  highlight?: string
  /** Behind the words. */
  box?: string
  /**
   * Width at a font size of 44, scaled with the real size. A look with a box ignores it.
   */
  outline?: number
  bold?: boolean
  italic?: boolean
  capitals?: boolean
}

/** Those with a highlight follow the words as they are spoken. */
const presets: Record<string, Preset> = {
  glass: { font: 'DejaVu Sans', color: '#ffffff', highlight: '#ffe08a', box: '#1a1c22', bold: true },
  whisper: { font: 'DejaVu Serif', color: '#ffffff', highlight: '#bfb6a8', italic: true, outline: 1 },
  glide2: { font: 'DejaVu Sans', color: '#ffffff', highlight: '#7fe0c8', outline: 3, bold: true },
  fusion: { font: 'DejaVu Sans Condensed', color: '#ffd45e', highlight: '#ffffff', outline: 3, bold: true },
  glide: { font: 'DejaVu Sans', color: '#ffffff', highlight: '#8fc7ff', outline: 2 },
  terminal: { font: 'DejaVu Sans Mono', color: '#7dff9a', highlight: '#2c7a44', box: '#06110a' },
  handwritten: {
    font: 'DejaVu Serif Condensed',
    color: '#fffbe8',
    highlight: '#f5b968',
    italic: true,
    outline: 2,
  },
  simple: { font: 'DejaVu Sans', color: '#ffffff', outline: 2 },
  plain: { font: 'DejaVu Sans', color: '#ffffff', outline: 1 },
  corpo: { font: 'DejaVu Sans Condensed', color: '#ffffff', box: '#16335c' },
  hustle: { font: 'DejaVu Sans Condensed', color: '#ffd400', outline: 4, bold: true, capitals: true },
  rizz: { font: 'DejaVu Sans', color: '#ff7ab0', outline: 4, bold: true, capitals: true },
  vegas: { font: 'DejaVu Serif', color: '#ffe28a', outline: 3, bold: true },
}
/** All other names get one of these looks, always the same one. */
const others: readonly Preset[] = [
  { font: 'DejaVu Sans', color: '#ffffff', outline: 3, bold: true },
  { font: 'DejaVu Serif', color: '#fff0d0', outline: 2 },
  { font: 'DejaVu Sans Condensed', color: '#fff6d8', box: '#22242b', bold: true },
  { font: 'DejaVu Sans', color: '#d8f3ff', outline: 2, capitals: true },
]

/** Subtitles in the ASS form, drawn for a picture of that size. */
export function styledSubtitles(
  cues: readonly Cue[],
  look: SubtitleLook,
  { width, height }: { width: number; height: number },
): string {
  const { preset: name = 'glass', position = 'bottom', shadow, font, weight, color, highlightColor } = look
  const preset = presets[name] ?? others[hash(name) % others.length] ?? others[0]
  // The smaller value wins, so that words fit upright films too: 1920×1080 gives 67 by its height,
  // 1080×1920 gives 63 by its width.
  const size = Math.round(Math.min(height * 0.062, width * 0.058))
  // An absent or unknown shadow becomes 1, or 0 behind a box. Like the outline, it is meant for a
  // font size of 44.
  const depth = { none: 0, min: 1, mid: 2, max: 4 }[shadow ?? ''] ?? (preset?.box ? 0 : 1)
  const highlight = highlightColor ?? preset?.highlight
  const bold = weight ? weight >= 600 : preset?.bold
  // ASS numbers the places like a numeric keypad: 8 is top centre, 5 the middle, 2 bottom centre.
  const place = { top: 8, center: 5 }[position] ?? 2
  // With karaoke marks, a word turns from the second colour into the first when it is spoken.
  const colours = [
    highlight ?? color ?? preset?.color,
    color ?? preset?.color,
    preset?.box ?? '#101114',
    '#000000',
  ]
  // The values must stand in the order of `fields` below, since ASS matches them by position.
  // Border style 3 draws a box, and the outline value then becomes the space around the words.
  const style = [
    'Words',
    plainName(font ?? preset?.font ?? ''),
    size,
    ...colours.map((hex, index) => colourOf(hex, index >= 2 && preset?.box ? 0x48 : 0)),
    bold ? -1 : 0,
    preset?.italic ? -1 : 0,
    '0,0,100,100,0,0',
    preset?.box ? 3 : 1,
    preset?.box ? Math.round(size * 0.28) : ((preset?.outline ?? 2) * size) / 44,
    (depth * size) / 44,
    place,
    `${Math.round(width * 0.08)},${Math.round(width * 0.08)},${Math.round(height * 0.065)},1`,
  ]
  const fields =
    'Name,Fontname,Fontsize,PrimaryColour,SecondaryColour,OutlineColour,BackColour,Bold,Italic,Underline,StrikeOut,ScaleX,ScaleY,Spacing,Angle,BorderStyle,Outline,Shadow,Alignment,MarginL,MarginR,MarginV,Encoding'
  // Capitals come before the marks are added, because ASS tells `\k` from `\K`. The text is the
  // last field of an event, so its commas do no harm.
  const events = cues.map(({ from, to, text }) => {
    const words = preset?.capitals ? text.toUpperCase() : text
    return `Dialogue: 0,${clock(from)},${clock(to)},Words,,0,0,0,,${highlight ? spoken(words, to - from) : plainWords(words)}`
  })
  return [
    '[Script Info]',
    'ScriptType: v4.00+',
    `PlayResX: ${width}`,
    `PlayResY: ${height}`,
    '[V4+ Styles]',
    `Format: ${fields}`,
    `Style: ${style.join(',')}`,
    '[Events]',
    'Format: Layer,Start,End,Style,Name,MarginL,MarginR,MarginV,Effect,Text',
    ...events,
    '',
  ].join('\n')
}

/** Braces and backslashes would be read as commands. */
const plainWords = (text: string): string =>
  text
    .replaceAll('\\', '/')
    .replace(/[{}]/g, '')
    .replaceAll('\n', String.raw`\N`)

/** Marks how long each word lasts. */
function spoken(text: string, seconds: number): string {
  // Each word counts one character more for the space or break behind it, so the shares add up to
  // the whole cue. “Hello big world” over 3.2 seconds gives 120, 80 and 120 hundredths.
  return text
    .split('\n')
    .map((line) =>
      line
        .split(' ')
        .map(
          (word) =>
            `{\\k${Math.round((seconds * 100 * (word.length + 1)) / (text.length + 1))}}${plainWords(word)}`,
        )
        .join(' '),
    )
    .join(String.raw`\N`)
}

/** A comma or line break would begin another field. */
const plainName = (font: string): string =>
  font.replace(/[^\p{L}\p{N} _-]/gu, '').slice(0, 60) || 'DejaVu Sans'

/**
 * ASS wants transparency first, then blue, green and red, with 00 as opaque: “#ffd400” becomes
 * “&H0000D4FF”. Anything but six hex digits becomes white.
 */
function colourOf(hex = '', clear = 0): string {
  const [, red = 'ff', green = 'ff', blue = 'ff'] =
    /^#?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(hex.trim()) ?? []
  return `&H${clear.toString(16).padStart(2, '0')}${blue}${green}${red}`.toUpperCase()
}

/**
 * Hours, minutes, seconds and hundredths, as ASS writes them: 3725.5 becomes “1:02:05.50”.
 */
function clock(seconds: number): string {
  const rest = (seconds % 60).toFixed(2).padStart(5, '0')
  return `${Math.floor(seconds / 3600)}:${String(Math.floor((seconds / 60) % 60)).padStart(2, '0')}:${rest}`
}
