/** What Ravo is asked about the pages of a chapter. It understands English in every language of the Studio. */

export interface AskedChapter {
  universeId: string
  projectId: string
  chapterId: string
  title: string
  bookName: string
  format: string
  /** The page layouts in the order in which the book's style repeats them. */
  pageSequence: readonly string[]
}

export const chapterPrompt = (chapter: AskedChapter) => {
  const { universeId, projectId, chapterId, pageSequence } = chapter
  const sequence = pageSequence.length > 0 ? ` (${pageSequence.join(', ')})` : ''
  return `Generate the ${chapter.format} chapter “${chapter.title || 'Untitled chapter'}” in “${chapter.bookName}”. Use universe ID ${universeId}, project ID ${projectId}, and chapter ID ${chapterId}. Use the book’s saved chapter style and page sequence${sequence}. Draw from the established characters, places, story, and visual references. Write and save a coherent panel-by-panel script, assemble the pages using that style, then generate and attach illustrations for empty panels. Preserve any existing art, dialogue, and manually edited pages. Tell me what you completed and what still needs review.`
}

const place = ({ title, bookName }: AskedChapter) =>
  `“${title || 'this chapter'}” in “${bookName || 'this book'}”`

export const pagePlanPrompt = (chapter: AskedChapter, pageNumber: number) =>
  `Suggest how to lay out page ${pageNumber} of ${place(chapter)}: how many panels, what each one shows, and where the dialogue goes. Do not change the page.`

export const continuityPrompt = (chapter: AskedChapter) =>
  `Read the pages of ${place(chapter)} against the story so far. Tell me where a character, place or detail does not match what came before, and which panel it is in.`
