/*
 * Lists the choices for a universe's setting, tone, scale and canon scope, each as a stored value
 * with the label shown for it. The values are what records hold and what proposals are compared
 * with, so a label can be reworded freely, but a changed value no longer matches what was stored
 * before.
 */
import { text } from '@/frontend/lib/language/text'
import { hasText } from '@/frontend/lib/worlds/projects/project-options'
import type { FormOption } from './entity-form'

/**
 * `custom` goes with the form's `custom_setting_type` field, which takes the person's own label.
 */
export const universeSettingTypeOptions: readonly FormOption[] = [
  { value: 'fantasy', label: text('Fantasy') },
  { value: 'sci-fi', label: text('Sci-Fi') },
  { value: 'modern', label: text('Modern') },
  { value: 'historical', label: text('Historical') },
  { value: 'hybrid', label: text('Hybrid') },
  { value: 'custom', label: text('Custom...') },
]

/** Movies and books choose among the same tones. */
export const universeToneOptions: readonly FormOption[] = [
  { value: 'dark', label: text('Dark') },
  { value: 'light', label: text('Light') },
  { value: 'gritty', label: text('Gritty') },
  { value: 'whimsical', label: text('Whimsical') },
  { value: 'epic', label: text('Epic') },
  { value: 'intimate', label: text('Intimate') },
]

export const universeScaleOptions: readonly FormOption[] = [
  { value: 'multiverse', label: text('Multiverse') },
  { value: 'planet', label: text('Planet') },
  { value: 'region', label: text('Region') },
  { value: 'city', label: text('City') },
  { value: 'single_story', label: text('Single story') },
]

export const universeCanonScopeOptions: readonly FormOption[] = [
  { value: 'draft', label: text('Draft') },
  { value: 'established', label: text('Established') },
  { value: 'experimental', label: text('Experimental') },
]

/**
 * A listed tone gives its label, as `gritty` gives Gritty; other words, such as `noir`, come back
 * unchanged. What `hasText` refuses gives an empty string.
 */
export function universeToneLabel(tone: string | null | undefined): string {
  if (!hasText(tone)) return ''
  return universeToneOptions.find(({ value }) => value === tone)?.label ?? tone
}
