/** How many characters a text has, of those that it may have. */
export function WordCount({ text, most }: { text: string; most: number }) {
  return (
    <span className="text-ui-12 text-ink-2 tabular-nums">
      {text.length}/{most}
    </span>
  )
}
