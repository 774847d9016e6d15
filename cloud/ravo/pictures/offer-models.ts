import type { WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { findImageFamily, IMAGE_MODEL_OPTIONS } from '@/frontend/lib/making/models/image-models'
import type { Hands } from '../hands'

/** Has the person choose what draws the pictures, and see its price first. Gives what the reply has to keep. */
export async function offerModels(pictures: readonly WaitingPicture[], hands: Hands) {
  const isChange = pictures.some(({ references }) => references.length > 0)
  const options = IMAGE_MODEL_OPTIONS.map(({ value, label }) => ({
    model: (isChange && findImageFamily(value)?.editModel) || value,
    label,
  }))
  await hands.step({ type: 'choose', entity: 'generation_model', label: 'Choose an image model' }, () => ({
    message: 'Choose an image model',
    data: {
      media_type: 'image',
      options,
      // Each picture is one of them, since each has its price.
      pending_generations: pictures.map(({ id, prompt }) => ({
        request_id: id,
        // The answer comes back within a block of code, which they would end.
        prompt: prompt.replaceAll('`', '’'),
      })),
    },
  }))
  return { pictures: [...pictures] }
}
