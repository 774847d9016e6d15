/*
 * Hands all items to the shared shelf page as `entities`, spreading the hook's other fields as
 * props.
 */
import { EntityShelfPage } from '@/frontend/components/worlds/shelves/entity-shelf-page'
import { useAllItems } from '@/frontend/lib/worlds/entities/use-all-items'

export function ItemsPage() {
  const { items, ...source } = useAllItems()
  return <EntityShelfPage kind="item" entities={items} {...source} />
}
