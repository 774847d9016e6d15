import type { FieldOption } from '@/frontend/lib/generation-fields/generation-field'
import {
  AUTO_DURATION_OPTIONS_15,
  AUTO_DURATION_OPTIONS_30,
  VEO_DURATION_OPTIONS,
  VIDEO_DURATION_OPTIONS,
} from '@/frontend/lib/generation-fields/workflow-advanced-field-options'
import { text } from '@/frontend/lib/language/text'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/models/seedance'
import { MMAUDIO_MODEL, SFX_VIDEO_TO_VIDEO_MODEL } from '@/frontend/lib/models/video-tools'
import { isKling, isVeo } from './clip-families'
import { type NodeField, write } from './node-field'

interface ClipLength {
  setting: string
  options: readonly FieldOption<string>[]
  usual: string
}

const seconds = (...lengths: number[]) =>
  lengths.map((length) => ({ value: String(length), label: `${length}s`, isName: true }))

/** Each family keeps the length of its clips in a setting of its own. */
function findLength(model: string): ClipLength | undefined {
  if (isKling(model)) return { setting: 'videoDuration', options: VIDEO_DURATION_OPTIONS, usual: '5' }
  if (isSeedanceModel(model)) {
    const options = isSeedance25Model(model) ? AUTO_DURATION_OPTIONS_30 : AUTO_DURATION_OPTIONS_15
    return { setting: 'seedanceDuration', options, usual: 'auto' }
  }
  if (isVeo(model)) return { setting: 'veo3Duration', options: VEO_DURATION_OPTIONS, usual: '8s' }
  if (model === MMAUDIO_MODEL) {
    return { setting: 'mmaudioDuration', options: seconds(4, 8, 12, 16), usual: '8' }
  }
  if (model === SFX_VIDEO_TO_VIDEO_MODEL) {
    return { setting: 'duration', options: seconds(5, 10, 15, 20, 30), usual: '10' }
  }
  return undefined
}

export const clipLengthField: NodeField = {
  key: 'length',
  shows: ({ model }) => findLength(model) !== undefined,
  label: text('Duration'),
  hint: text('Length of the generated clip.'),
  control: {
    kind: 'choice',
    options: ({ model }) => findLength(model)?.options ?? [],
    read: (settings) => {
      const length = findLength(settings.model)
      const stored = length && settings[length.setting]
      // A new node has a number, a chosen option is a text.
      return typeof stored === 'string' || typeof stored === 'number' ? String(stored) : length?.usual
    },
    write: (actions, length: string, { model }) =>
      write(findLength(model)?.setting ?? 'videoDuration')(actions, length),
  },
}
