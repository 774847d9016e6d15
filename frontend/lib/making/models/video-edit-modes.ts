/*
 * Lists the ways to change a finished video, with the texts a form shows for each, and finds the
 * one that belongs to a model. The model's name is the value of its mode, so choosing a mode also
 * chooses the model that runs.
 */
import { text } from '@/frontend/lib/language/text'
import { KLING_VIDEO_EDIT_MODEL, KLING_VIDEO_REFERENCE_MODEL } from './kling'
import { LIP_SYNC_MODEL, MMAUDIO_MODEL, SFX_VIDEO_TO_VIDEO_MODEL, SUBTITLES_MODEL } from './video-tools'

/**
 * Kept apart from the list because it is also the fallback of findVideoEditMode, which then
 * returns the very same object that the list holds.
 */
const editMode = {
  value: KLING_VIDEO_EDIT_MODEL,
  label: text('V2V Edit'),
  description: text('Prompted video-to-video edits with optional image and element references.'),
  placeholder: text(
    'Describe how to edit this video… Use @Image1 and @Element1 when referencing images or elements.',
  ),
}

/** The ways to change a finished video, each a model of its own. Without a placeholder it takes no words. */
export const VIDEO_EDIT_MODES = [
  {
    value: KLING_VIDEO_REFERENCE_MODEL,
    label: text('V2V Reference'),
    description: text(
      'Replace characters or style using video, reference images, and elements (@Video1, @Image1, @Element1).',
    ),
    placeholder: text('Describe the transformation… Use @Video1, @Image1, @Element1 in the prompt.'),
  },
  editMode,
  {
    value: LIP_SYNC_MODEL,
    label: text('Lip Sync'),
    description: text('Sync speech or audio to faces in the source video.'),
    placeholder: text('Text to speak when no audio file is provided…'),
  },
  {
    value: MMAUDIO_MODEL,
    label: text('Add Soundtrack'),
    description: text('Generate matching audio for the source video.'),
    placeholder: text('Describe the soundtrack you want generated for this video…'),
  },
  {
    value: SUBTITLES_MODEL,
    label: text('Subtitles'),
    description: text('Burn styled subtitles into the source video.'),
    placeholder: undefined,
  },
  {
    value: SFX_VIDEO_TO_VIDEO_MODEL,
    label: text('Add SFX'),
    description: text('Generate synchronized sound effects for the source video.'),
    placeholder: text('Describe how to edit this video…'),
  },
]

/**
 * The name has to match exactly. Any other model, an empty name included, gets the V2V Edit mode,
 * so callers needn't handle undefined.
 */
export const findVideoEditMode = (model: string) =>
  VIDEO_EDIT_MODES.find(({ value }) => value === model) ?? editMode
