import { joinTexts } from '@/frontend/lib/autosave/join-changes'

/** Lore beside the one that a form holds, such as what somebody else has stored while the same was changed here. */
export interface OtherLore {
  text: string
  /** What the form held when it came. */
  base: string
}

/** What the lore would be with the other one in place of the same paragraphs. What was written since stays. */
export const withOtherLore = (lore: string, { text, base }: OtherLore): string =>
  joinTexts(base, lore, text).theirs

/** One more, while another one is still waiting. */
export function addOtherLore(waiting: OtherLore | undefined, { text, base }: OtherLore): OtherLore {
  return { text: waiting ? joinTexts(base, withOtherLore(base, waiting), text).theirs : text, base }
}
