/** The frame of every field in which somebody writes to Ravo or to a character. */
export const composerClass =
  'border border-hairline bg-surface-1 shadow-raised focus-within:border-ink/25 dark:bg-surface-2'
