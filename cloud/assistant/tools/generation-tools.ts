/*
 * Describes the tool that starts making an image: what it requires, how a waiting picture and a
 * model become a request, and how the response becomes a queued operation. The result reports the
 * start, not a finished picture.
 */
import { getDefaultImageGenerationSettings } from '@/frontend/lib/generation-settings/image-settings'
import { buildCurrentImageOptions } from '@/frontend/lib/models/image-models'
import { sentText } from '@/cloud/records/sent-values'
import type { WaitingPicture } from '../pictures/waiting-picture'
import type { Tool } from './tool'

/** What costs credits. It goes on when the reply is there already. */
export const generationTools = {
  generate_image: {
    description: 'Makes pictures from words, or from a picture that was sent along.',
    safety: 'write',
    required: ['model', 'prompt'],
    type: 'generate',
    entity: 'image',
    // The cast checks nothing at run time. references must be an array, even if it is empty,
    // because its length is read.
    request(fields) {
      const { prompt, references, shape, owner, places, model } = fields as unknown as WaitingPicture & {
        model: string
      }
      // A given shape replaces the default aspect ratio; without one the default stays.
      const settings = {
        ...getDefaultImageGenerationSettings(),
        ...(shape && { aspectRatio: shape }),
        keepsShape: references.length > 0,
      }
      // owner is spread first, so none of its fields can replace those below.
      const body = {
        ...owner,
        model,
        prompt,
        settings: buildCurrentImageOptions(model, settings, references),
        result_places: places,
        trackProgress: true,
      }
      return { method: 'POST', path: '/ai/generate-image', body }
    },
    done: () => 'Generation queued',
    result: ({ generationId }, { id, prompt, model }) => ({
      operation_id: generationId,
      status: 'queued',
      media_type: 'image',
      request_id: id,
      prompt: sentText(prompt),
      model,
    }),
  },
} satisfies Record<string, Tool>
