import { EntityShelfPage } from '@/frontend/components/shelves/entity-shelf-page'
import { useAllItems } from '@/frontend/lib/entities/use-all-items'

export function ItemsPage() {
  const { items, ...source } = useAllItems()
  return <EntityShelfPage kind="item" entities={items} {...source} />
}
