/*
 * Offers the length of a clip as one field, although the model families store it under different
 * settings and in different forms. Everything goes through one lookup by model, which gives the
 * setting, the options, the usual value and sometimes a limit. Showing, reading and writing all
 * repeat that lookup, so a change of model moves the field to another setting without touching the
 * old one.
 */
import { text } from '@/frontend/lib/language/text'
import type { FieldOption } from '@/frontend/lib/making/generation-fields/generation-field'
import {
  AUTO_DURATION_OPTIONS_15,
  AUTO_DURATION_OPTIONS_30,
  VEO_DURATION_OPTIONS,
  VIDEO_DURATION_OPTIONS,
} from '@/frontend/lib/making/generation-fields/workflow-advanced-field-options'
import { isMinimaxH3FamilyModel } from '@/frontend/lib/making/models/minimax-h3'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import { MMAUDIO_MODEL, SFX_VIDEO_TO_VIDEO_MODEL } from '@/frontend/lib/making/models/video-tools'
import type { NodeSettingsStore } from '../use-node-settings'
import { isKling } from './clip-families'
import { type NodeField, write } from './node-field'

interface ClipLength {
  setting: string
  options: readonly FieldOption<string>[]
  usual: string
  /** In seconds, where other clients can store more than is offered here: it is made and paid for all the same. */
  longest?: number
}

const seconds = (...lengths: number[]) =>
  lengths.map((length) => ({ value: String(length), label: `${length}s`, isName: true }))

/** Each family keeps the length of its clips in a setting of its own. */
function findLength(model: string): ClipLength | undefined {
  if (isKling(model)) {
    return { setting: 'videoDuration', options: VIDEO_DURATION_OPTIONS, usual: '5', longest: 30 }
  }
  // Without it, a length chosen for another model would be paid for unseen.
  if (isMinimaxH3FamilyModel(model)) {
    // Drops options below five seconds, which the shared list may hold for other models.
    const options = VIDEO_DURATION_OPTIONS.filter(({ value }) => Number(value) >= 5)
    return { setting: 'videoDuration', options, usual: '5', longest: 15 }
  }
  if (isSeedanceModel(model)) {
    // Only the upper end differs between the versions; both store into the same setting, so a
    // length can outlast a switch.
    const options = isSeedance25Model(model) ? AUTO_DURATION_OPTIONS_30 : AUTO_DURATION_OPTIONS_15
    return { setting: 'seedanceDuration', options, usual: 'auto' }
  }
  if (isVeoModel(model)) return { setting: 'veo3Duration', options: VEO_DURATION_OPTIONS, usual: '8s' }
  if (model === MMAUDIO_MODEL) {
    return { setting: 'mmaudioDuration', options: seconds(4, 8, 12, 16), usual: '8', longest: 60 }
  }
  if (model === SFX_VIDEO_TO_VIDEO_MODEL) {
    return { setting: 'duration', options: seconds(5, 10, 15, 20, 30), usual: '10' }
  }
  return undefined
}

function readLength({ model, ...settings }: NodeSettingsStore['settings']): string | undefined {
  const length = findLength(model)
  // Without a family there is no setting to look up, and the result is undefined.
  const stored = length && settings[length.setting]
  // A new node has a number, a chosen option is a text.
  if (typeof stored !== 'string' && typeof stored !== 'number') return length?.usual
  // For MMAudio a stored 75 is read as 60. Texts such as auto become NaN, which is never greater,
  // so they pass unchanged.
  return length?.longest && Number(stored) > length.longest ? String(length.longest) : String(stored)
}

export const clipLengthField: NodeField = {
  key: 'length',
  shows: ({ model }) => findLength(model) !== undefined,
  label: text('Duration'),
  hint: text('Length of the generated clip.'),
  control: {
    kind: 'choice',
    options(settings) {
      const { options = [] } = findLength(settings.model) ?? {}
      const chosen = Number(readLength(settings))
      // Adds a stored length that lies beyond the last option, so that the choice can show it:
      // MMAudio ends at 16, so 60 gets an entry of its own. This relies on the longest option
      // standing last; auto and 8s compare as NaN and add nothing.
      return chosen > Number(options.at(-1)?.value) ? [...options, ...seconds(chosen)] : options
    },
    read: readLength,
    // The setting is looked up at the time of writing, by the model then present.
    write: (actions, length: string, { model }) =>
      write(findLength(model)?.setting ?? 'videoDuration')(actions, length),
  },
}
