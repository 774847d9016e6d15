import { type ReactNode, useCallback, useState } from 'react'
import type { NamedMedia } from './media-groups'

const blockSize = 20
const usualHeight = 76

interface MediaRowsProps {
  entries: readonly NamedMedia[]
  /** What plays, or is to get the focus back, stays when it leaves the view. */
  keptIds: readonly (string | undefined)[]
  renderRow: (entry: NamedMedia) => ReactNode
}

/** Draws the rows near the view only: a film has thousands of clips, and all change when its media are read anew. */
export function MediaRows({ entries, keptIds, renderRow }: MediaRowsProps) {
  const blocks = Array.from({ length: Math.ceil(entries.length / blockSize) }, (_, block) =>
    entries.slice(block * blockSize, (block + 1) * blockSize),
  )
  return blocks.map((block, place) => (
    <Block
      // oxlint-disable-next-line react/no-array-index-key -- A block is its place, whatever stands there.
      key={place}
      count={block.length}
      isFirst={place === 0}
      isKept={block.some(({ media }) => keptIds.includes(media.id))}
      renderRows={() => block.map(renderRow)}
    />
  ))
}

interface BlockProps {
  count: number
  isFirst: boolean
  isKept: boolean
  renderRows: () => ReactNode
}

function Block({ count, isFirst, isKept, renderRows }: BlockProps) {
  const [isNear, setNear] = useState(isFirst)
  const [rowHeight, setRowHeight] = useState(usualHeight)
  const isDrawn = isNear || isKept
  const watch = useCallback((block: Element | null) => {
    if (!block) return undefined
    const observer = new IntersectionObserver(
      (entries) => {
        const { isIntersecting = false } = entries.at(-1) ?? {}
        const rows = block.children.length
        // Whatever takes their place is as high as they are.
        if (!isIntersecting && rows > 0) setRowHeight(block.clientHeight / rows)
        setNear(isIntersecting)
      },
      { scrollMargin: '600px' },
    )
    observer.observe(block)
    return () => observer.disconnect()
  }, [])
  return (
    <ul ref={watch} style={isDrawn ? undefined : { height: count * rowHeight }}>
      {isDrawn && renderRows()}
    </ul>
  )
}
