import { text } from '@/frontend/lib/language/text'

/** What can be asked of a plan for a sequence. The service understands each in every language of the Studio. */
export const suggestedForSequence = [
  text('Keep this Shot static'),
  text('Make this Shot slower'),
  text('Don’t change my lighting'),
]

/** What can be asked of a film's composition. */
export const suggestedForComposition = [
  text('Bring the next line in before the cut'),
  text('Let the ending breathe'),
  text('Use a match cut here'),
]

/** What can be asked of a proposal for it. */
export const suggestedForProposal = [
  text('Keep the J-cut but don’t move anything'),
  text('Make it subtler'),
  text('Leave the ending alone'),
]
