/** Asks for a chapter as prose, or page by page for comics. */
export function chapterScriptPrompt(genreLabel?: string): string {
  // An empty label counts as none, just like undefined, since both are falsy; the sentence then
  // points to the context instead of naming a blank genre. With "Noir" it ends in "associated with
  // Noir."
  const genreLine = genreLabel
    ? `Use the conventions, tone, themes, and pacing associated with ${genreLabel}.`
    : 'Follow the tone and style established by the supplied context.'
  // Only the genre line is filled in here. {context} has no dollar sign before it, so it stays in
  // the returned text as a literal marker.
  return `Write a complete chapter script from the supplied context, or refine the one that it holds.
${genreLine}

RULES:
• Keep to canon: what has happened, what people want, and every name as it is written in the context.
• Begin late and end on a change. Each scene gives somebody a reason to act, and the last line makes one turn the page.
• Let people show what they feel through what they do and leave unsaid.
• For comic or manga formats, structure the pages: a header "# Page: Title (layout_id)" for each story page, and below it one block "# Panel N:" for each of its panels, with what one sees. Below that, each thing said stands on a line of its own, "**NAME:** words", and what the narrator tells as "**CAPTION:** words".
• Example layouts: splash (cover), manga-grid, grid-2x2, transition-text.
• For prose formats, write narrative paragraphs, with a scene break wherever time or place changes.
• Return only the script: no preamble, notes or summary.

Context: {context}`
}
