/*
 * Turns the fields for a picture or a Frame into POST requests, and brings both answers to one
 * queued shape. The requests only start the work, so what comes back is an id to follow, not a
 * picture.
 */
import { pictureRequest, type WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import { apiPath } from '@/frontend/lib/api/api-client'
import type { Tool } from './tool'

/**
 * Only the operation's id comes from the answer. The rest is taken from what was sent, so
 * `request_id` is the `id` among the sent fields.
 */
const queued = (operation_id: unknown, { id, prompt, model }: Fields): Fields => ({
  operation_id,
  status: 'queued',
  media_type: 'image',
  request_id: id,
  prompt: sentText(prompt),
  model,
})

/** What costs credits. It goes on when the reply is there already. */
export const generationTools = {
  generate_image: {
    description: 'Makes pictures from words, or from a picture that was sent along.',
    safety: 'write',
    required: ['model', 'prompt'],
    type: 'generate',
    entity: 'image',
    // The cast checks nothing at run time. The model travels among the same fields, but is handed
    // over separately.
    request(fields) {
      const picture = fields as unknown as WaitingPicture & { model: string }
      const body = pictureRequest(picture, picture.model)
      return { method: 'POST', path: '/ai/generate-image', body }
    },
    done: () => 'Generation queued',
    result: ({ generationId }, sent) => queued(generationId, sent),
  },
  generate_frame: {
    description: 'Makes the next Frame of a Shot by all that is stored of it.',
    safety: 'write',
    required: ['model', 'shot'],
    type: 'generate',
    entity: 'image',
    // The three ids are read from inside `shot`, not from the top of the fields. Of the rest, only
    // the model reaches the body.
    request({ shot, model }) {
      const { universe_id, project_id, shot_id } = shot as Required<WaitingPicture>['shot']
      const path = apiPath`/universes/${universe_id}/movies/${project_id}/shots/${shot_id}/generate`
      return { method: 'POST', path, body: { media_type: 'image', model } }
    },
    // This answer holds `operation_id` below `data`, while that of a picture has `generationId` at
    // its top.
    done: () => 'Generation queued',
    result: ({ data }, sent) => queued(sentRecord(data).operation_id, sent),
  },
} satisfies Record<string, Tool>
