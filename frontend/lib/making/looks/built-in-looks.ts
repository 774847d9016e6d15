/*
 * Holds the looks that come with the studio, one list for pictures and one for clips. Both lists
 * are built once, when the module loads, by two small helpers that mark each look as built in and
 * put its words into the patch for its medium. Labels go through `text`, while the prompt words
 * are plain strings. The helpers stand below the lists and have to remain function declarations:
 * as constants they would not be ready yet when the lists call them.
 */
import { text } from '@/frontend/lib/language/text'
import type { StructuredVideoPrompt } from '../prompts/structured-prompts'
import type { StudioTheme } from './studio-theme'

/** The words go into prompts, and are English as these are. */
export const BUILTIN_IMAGE_THEMES: readonly StudioTheme[] = [
  forPictures(
    'cinematic',
    text('Cinematic'),
    'cinematic, dramatic lighting, anamorphic lens, shallow depth of field',
    'cinematic',
  ),
  forPictures(
    'ultra-realistic',
    text('Ultra Realistic'),
    'photorealistic, ultra detailed, sharp focus, 8k',
    'realistic',
  ),
  forPictures(
    'hyperrealistic',
    text('Hyperrealistic'),
    'hyperrealistic, lifelike skin texture, micro detail, studio photography',
    'lifelike',
  ),
  forPictures(
    'concept-art',
    text('Concept Art'),
    'digital concept art, matte painting, detailed environment',
    'epic',
  ),
  forPictures(
    'painterly',
    text('Painterly'),
    'oil painting, visible brush strokes, textured canvas',
    'artistic',
  ),
  forPictures(
    'watercolor',
    text('Watercolor'),
    'watercolor painting, soft washes, paper texture, loose brushwork',
    'gentle',
  ),
  forPictures('anime', text('Anime'), 'anime, cel shaded, vibrant colors, clean line art', 'whimsical'),
  forPictures(
    'studio-ghibli',
    text('Studio Ghibli'),
    'Studio Ghibli inspired, hand-drawn, soft colors, lush detail',
    'whimsical',
  ),
  forPictures(
    'comic-book',
    text('Comic Book'),
    'comic book illustration, bold ink lines, halftone shading, vibrant flat colors',
    'energetic',
  ),
  forPictures(
    'cyberpunk',
    text('Cyberpunk'),
    'cyberpunk, neon-lit, holographic signage, rain-soaked streets, blade runner aesthetic',
    'gritty',
  ),
  forPictures('noir', text('Noir'), 'film noir, high contrast, deep shadows, black and white', 'mysterious'),
  forPictures(
    'fantasy',
    text('Fantasy'),
    'high fantasy illustration, ethereal lighting, intricate detail, painterly',
    'epic',
  ),
]

/**
 * A look names only the fields it cares about: action has neither style nor mood, and documentary
 * sets a nested camera. Ids are unique within a list but not across both, since "cinematic" is in
 * each, so a look has to be sought in the list for its medium.
 */
export const BUILTIN_VIDEO_LOOKS: readonly StudioTheme[] = [
  forClips('cinematic', text('Cinematic'), {
    style: 'cinematic',
    mood: 'dramatic',
    lighting: 'soft directional light',
    colorGrading: 'film contrast',
  }),
  forClips('action', text('Action'), {
    movement: 'dynamic action',
    pacing: 'fast',
    effects: 'motion blur, impact energy',
  }),
  forClips('dreamy', text('Dreamy'), {
    style: 'dreamlike',
    mood: 'ethereal',
    lighting: 'soft glowing light',
    colorGrading: 'pastel haze',
  }),
  forClips('documentary', text('Documentary'), {
    style: 'documentary realism',
    camera: { distance: 'medium shot', angle: 'eye-level' },
    pacing: 'natural',
  }),
]

/**
 * Style and mood are both required here, though a saved look may do without a mood.
 */
function forPictures(id: string, label: string, style: string, mood: string): StudioTheme {
  return { id, label, source: 'builtin', imagePatch: { style, mood } }
}

/**
 * Takes the patch as it is, so fields left out stay absent rather than empty.
 */
function forClips(id: string, label: string, videoPatch: StructuredVideoPrompt): StudioTheme {
  return { id, label, source: 'builtin', videoPatch }
}
