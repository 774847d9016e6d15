import { Fragment, type ReactNode, useState } from 'react'

const step = 100

/** Renders the rows of a list as a person scrolls towards them: thousands at once would freeze a menu. */
export function LongList<Item extends { id: string }>({
  items,
  renderItem,
}: {
  items: readonly Item[]
  renderItem: (item: Item) => ReactNode
}) {
  const [count, setCount] = useState(step)
  const showMore = (end: HTMLElement | null) => {
    if (!end) return undefined
    const watch = new IntersectionObserver(
      ([entry]) => {
        if (entry?.isIntersecting) setCount(count + step)
      },
      { scrollMargin: '1000px' },
    )
    watch.observe(end)
    return () => watch.disconnect()
  }
  return (
    <>
      {items.slice(0, count).map((item) => (
        <Fragment key={item.id}>{renderItem(item)}</Fragment>
      ))}
      {count < items.length && <div ref={showMore} />}
    </>
  )
}
