import type { CompositionGroup, CompositionItem, CompositionNode, CompositionView } from './composition'

/** A group at the top of a composition, with all items below it. */
export interface CompositionSection {
  id: string
  label: string
  items: CompositionItem[]
}

/** Items at the top belong to no section. */
export function compositionSections({ tree }: Pick<CompositionView, 'tree'>): CompositionSection[] {
  return tree.flatMap((node) =>
    node.kind === 'group'
      ? [{ id: node.id, label: node.label || 'Untitled section', items: itemsIn(node.children) }]
      : [],
  )
}

/** All items in play order. */
export function flattenCompositionItems({ tree }: Pick<CompositionView, 'tree'>): CompositionItem[] {
  return itemsIn(tree)
}

function itemsIn(nodes: readonly CompositionNode[]): CompositionItem[] {
  return nodes.flatMap((node) => (node.kind === 'item' ? [node] : itemsIn(node.children)))
}

export function compositionItemTitle({
  label,
  source,
  source_kind: kind,
}: Pick<CompositionItem, 'label' | 'source' | 'source_kind'>): string {
  return label || source?.shot_label || (kind === 'media_asset' ? 'Media item' : 'Untitled shot')
}

const groupWords: Readonly<Record<string, string | undefined>> = {
  montage: 'Montage',
  cross_cut: 'Cross-cut',
}

/** What every item and group is called, by its id. */
export function compositionNodeTitles({ tree }: Pick<CompositionView, 'tree'>): Record<string, string> {
  const titlesIn = (nodes: readonly CompositionNode[]): [string, string][] =>
    nodes.flatMap((node) =>
      node.kind === 'item'
        ? [[node.id, compositionItemTitle(node)]]
        : [[node.id, node.label || (groupWords[node.group_kind] ?? 'Section')], ...titlesIn(node.children)],
    )
  return Object.fromEntries(titlesIn(tree))
}

/** The montage or cross-cut that an item plays in. */
export interface ItemGroup {
  kind: string
  label: string
  strand?: string
}

/** Only items within a montage or a cross-cut have one, the nearest. */
export function indexItemGroups({ tree }: Pick<CompositionView, 'tree'>): Map<string, ItemGroup> {
  const groups = new Map<string, ItemGroup>()
  const visit = (nodes: readonly CompositionNode[], around?: CompositionGroup) => {
    for (const node of nodes) {
      if (node.kind === 'group') visit(node.children, groupWords[node.group_kind] ? node : around)
      else if (around) {
        const kind = around.group_kind
        groups.set(node.id, {
          kind,
          label: around.label || (groupWords[kind] ?? ''),
          strand: node.strand_key,
        })
      }
    }
  }
  visit(tree)
  return groups
}

/** "Cross-cut: Chase · B". */
export function compositionGroupLabel({ kind, label, strand }: ItemGroup): string {
  const word = groupWords[kind] ?? ''
  const name = label && label !== word ? `${word}: ${label}` : word
  return strand ? `${name} · ${strand}` : name
}

export function audioLaneLabel({ lane, role }: Pick<CompositionItem, 'lane' | 'role'>): string | undefined {
  return lane === 'audio' ? `Audio · ${role}` : undefined
}

/** Whether an item shows a Take, which can be pinned. */
export function isTakeBoundItem(item: Pick<CompositionItem, 'source_kind' | 'binding_mode'>): boolean {
  return item.source_kind !== 'media_asset' && item.binding_mode !== undefined
}
