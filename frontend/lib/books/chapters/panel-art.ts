interface PanelArt {
  bookName?: string
  chapterTitle?: string
  /** The part of the page that the picture fills. */
  areaName?: string
  /** What pictures of the same story have in common. */
  continuity?: string
}

/** What a model is told of a panel whose picture it makes. */
export function buildPanelArtPrompt({ bookName, chapterTitle, areaName, continuity }: PanelArt): string {
  return [
    'Create one clean illustration for a single book, comic, or manga panel.',
    `Story context: ${bookName || 'Untitled book'} / ${chapterTitle || 'Untitled chapter'}.`,
    `Target area: ${areaName || 'Panel'}.`,
    'Render only the artwork that belongs inside the panel.',
    'Do not render page layout, headers, margins, title text, chapter labels, panel labels, page numbers, captions, watermarks, logos, UI, or any typography.',
    ...(continuity ? [`Continuity memory:\n${continuity}`] : []),
  ].join('\n')
}
