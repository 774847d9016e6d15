/**
 * Names the two Veo 3.1 image-to-video identifiers, standard and fast.
 */
export const VEO_MODEL = 'fal-ai/veo3.1/image-to-video'
export const VEO_FAST_MODEL = 'fal-ai/veo3.1/fast/image-to-video'
