/** Tiles that show pictures of very different things need more room than those of one gallery. */
export const mediaTileGrid =
  'grid grid-cols-2 gap-3 sm:grid-cols-[repeat(auto-fill,minmax(min(14rem,100%),1fr))]'

/** Dark in either theme, since the caption is light: a sound has no picture behind it. */
export const mediaTile =
  'dark group relative aspect-square overflow-hidden rounded-surface bg-surface-2 text-ink'

/** Tells at the foot of a picture whose it is, and why it is here. */
export function MediaTileCaption({ lines }: { lines: readonly string[] }) {
  return (
    <span className="pointer-events-none absolute inset-x-0 bottom-0 flex flex-col bg-linear-to-t from-black/75 to-transparent px-3 pt-8 pb-2.5 text-left text-ui-12 text-white">
      {lines.filter(Boolean).map((line, index) => (
        <span
          key={line}
          title={line}
          className={index > 0 ? 'truncate text-white/80' : 'truncate font-medium first-letter:uppercase'}
        >
          {line}
        </span>
      ))}
    </span>
  )
}
