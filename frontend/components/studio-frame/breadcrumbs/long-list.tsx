import { Fragment, type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { flushSync } from 'react-dom'

const blockSize = 100
const rowHeight = 32
/** After a longer pause the menu takes a letter for the first one of another name. */
const longestPause = 500

interface LongListProps<Item> {
  items: readonly Item[]
  renderItem: (item: Item) => ReactNode
}

/** Renders a menu's rows when a person scrolls or types towards them: thousands at once would freeze it. */
export function LongList<Item extends { id: string; label: string }>({
  items,
  renderItem,
}: LongListProps<Item>) {
  const [rendered, setRendered] = useState<ReadonlySet<number>>(new Set([0]))
  // At once: the menu looks among its rows as soon as a key was heard here.
  const render = (block: number) => {
    if (!rendered.has(block)) flushSync(() => setRendered(new Set([...rendered, block])))
  }

  const typed = useRef({ name: '', at: 0 })
  const onKeyDown = useEffectEvent(({ key, ctrlKey, metaKey, altKey, timeStamp }: KeyboardEvent) => {
    if (key.length !== 1 || ctrlKey || metaKey || altKey) return
    const { name, at } = typed.current
    const wanted = (timeStamp - at > longestPause ? '' : name) + key.toLowerCase()
    const found = items.findIndex(({ label }) => label.toLowerCase().startsWith(wanted))
    typed.current = { name: found === -1 ? '' : wanted, at: timeStamp }
    if (found !== -1) render(Math.floor(found / blockSize))
  })
  const start = useRef<HTMLSpanElement>(null)
  useEffect(() => {
    const menu = start.current?.closest<HTMLElement>('[role="menu"]')
    menu?.addEventListener('keydown', onKeyDown, true)
    return () => menu?.removeEventListener('keydown', onKeyDown, true)
  }, [])

  const blocks = Array.from({ length: Math.ceil(items.length / blockSize) }, (_, block) =>
    items.slice(block * blockSize, (block + 1) * blockSize),
  )
  return (
    <>
      <span ref={start} hidden />
      {blocks.map((rows, block) =>
        rendered.has(block) ? (
          rows.map((item) => <Fragment key={item.id}>{renderItem(item)}</Fragment>)
        ) : (
          <Room
            key={block}
            height={rows.length * rowHeight}
            onApproach={() => {
              render(block)
              countAgain()
            }}
          />
        ),
      )}
    </>
  )
}

/** A menu knows its highlighted row by number, which changes with the rows above. A focus makes it look. */
function countAgain() {
  document.activeElement
    ?.closest('[role="menuitem"]')
    ?.dispatchEvent(new FocusEvent('focusin', { bubbles: true }))
}

/** Keeps the place of rows that nobody has come near. */
function Room({ height, onApproach }: { height: number; onApproach: () => void }) {
  const room = useRef<HTMLDivElement>(null)
  const approach = useEffectEvent(onApproach)
  useEffect(() => {
    const watch = new IntersectionObserver(([entry]) => entry?.isIntersecting && approach(), {
      scrollMargin: '1000px',
    })
    if (room.current) watch.observe(room.current)
    return () => watch.disconnect()
  }, [])
  return <div ref={room} style={{ height }} />
}
