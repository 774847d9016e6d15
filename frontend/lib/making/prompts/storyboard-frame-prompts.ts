import { sanitizeDescription } from '@/frontend/lib/values/sanitize-description'

export const STORYBOARD_FIRST_FRAME_PROMPT = 'Generate the first frame of this sequence.'
export const STORYBOARD_FINAL_FRAME_PROMPT = 'Generate the final frame of this sequence.'

export const getStoryboardFirstFramePrompt = (panelText?: string) =>
  framePrompt(
    STORYBOARD_FIRST_FRAME_PROMPT,
    panelText,
    /^(generate the first frame of this sequence[.:\-–—\s]*)+/i,
  )

/** Also makes the last frame's prompt of the first one's. */
export const getStoryboardEndFramePrompt = (panelText?: string) =>
  framePrompt(
    STORYBOARD_FINAL_FRAME_PROMPT,
    panelText,
    /^(generate the (first|final) frame of this sequence[.:\-–—\s]*)+/i,
  )

/** What went through here before begins with the sentence already. */
function framePrompt(sentence: string, panelText = '', opening: RegExp) {
  const words = sanitizeDescription(panelText.trim().replace(opening, ''))
  return words ? `${sentence}\n\n${words}` : sentence
}
