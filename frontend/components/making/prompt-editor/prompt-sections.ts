/*
 * Names the sections of the two long prompt forms. The array order is the order of the navigation,
 * and the keys tell the form which section to show.
 */
import { text } from '@/frontend/lib/language/text'

/** The steps by which a prompt is written, in their order. */
export const IMAGE_PROMPT_SECTIONS = [
  { key: 'direction', label: text('Creative direction') },
  { key: 'subjects', label: text('Subjects') },
  { key: 'style', label: text('Style & mood') },
  { key: 'setting', label: text('Setting & light') },
  { key: 'camera', label: text('Camera') },
] as const

/**
 * Both lists need a `direction` key, because the button on the template section jumps to it for
 * either type.
 */
export const VIDEO_PROMPT_SECTIONS = [
  { key: 'direction', label: text('Shot & action') },
  { key: 'subjects', label: text('Subjects') },
  { key: 'movement', label: text('Movement') },
  { key: 'framing', label: text('Framing & pacing') },
  { key: 'look', label: text('Look & setting') },
  { key: 'advanced', label: text('Advanced direction') },
] as const
