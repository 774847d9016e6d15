/*
 * Defines which node kinds can be added to a workflow, and in which groups. The groups are built
 * once when the module loads, with untranslated labels. The hook at the end first drops the 3D
 * kinds where the entity type does not support them, then translates what is left. Filtering goes
 * by id, so it does not depend on the language.
 */
import { useMemo } from 'react'
import {
  filterPaletteGroups,
  type PaletteGroup,
  type PaletteItem,
} from '@/frontend/components/canvas-surface/palette-item'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { getNodeKindMark } from '@/frontend/lib/workflows/node-kind-marks'
import {
  isThreeDNodeKind,
  supportsWorkflow3d,
  type WorkflowNodeKind,
  workflowNodeKinds,
} from '@/frontend/lib/workflows/node-kinds'

/**
 * The kind itself becomes the item's id, which is what the 3D filter later looks up. The mark is
 * spread last, so a field of the same name in it would win over the id or label.
 */
const toPaletteItem = (kind: WorkflowNodeKind): PaletteItem => ({
  id: kind,
  label: workflowNodeKinds[kind].label,
  ...getNodeKindMark(kind),
})

/**
 * Keeps the order of its arguments, which is therefore the order within the group.
 */
const itemsOf = (...kinds: WorkflowNodeKind[]) => kinds.map(toPaletteItem)

/** All that a workflow can be built of. */
export const workflowPaletteGroups: readonly PaletteGroup[] = [
  { id: 'input', title: text('Input'), items: itemsOf('prompt') },
  { id: 'models', title: text('Models'), items: itemsOf('text', 'image', 'model_3d', 'video', 'audio') },
  {
    id: 'libraries',
    title: text('Libraries'),
    items: itemsOf('image_asset', 'video_asset', 'audio_asset', 'model_3d_asset'),
  },
  {
    id: 'processing',
    title: text('Processing'),
    subsections: [
      {
        id: 'processing-audio',
        title: text('Audio'),
        items: itemsOf('lip_sync', 'video_sound', 'voice', 'video_to_audio'),
      },
      {
        id: 'processing-video',
        title: text('Video'),
        items: itemsOf('veed_subtitles', 'video_merge', 'video_upscaler'),
      },
      { id: 'processing-image', title: text('Image'), items: itemsOf('image_mask', 'image_upscale') },
    ],
  },
  { id: 'other', title: text('Other'), items: itemsOf('note') },
]

/**
 * Worked out once from the kinds, so a new 3D kind is filtered without a change here. It is a set
 * of plain strings because palette items carry their ids as strings.
 */
const threeDKinds = new Set<string>(
  (Object.keys(workflowNodeKinds) as WorkflowNodeKind[]).filter(isThreeDNodeKind),
)

/** Only some records have a gallery for 3D models. */
export const filterPaletteGroupsForScope = (groups: readonly PaletteGroup[], entityType: string) =>
  supportsWorkflow3d(entityType) ? groups : filterPaletteGroups(groups, ({ id }) => !threeDKinds.has(id))

/**
 * Builds new groups and items instead of changing the shared ones, which must keep their source
 * text so that another language can be applied later. A group holds items, subsections or both;
 * whichever is missing stays undefined.
 */
function translate(groups: readonly PaletteGroup[], copy: StudioCopy): PaletteGroup[] {
  // Only the label is translated; id and mark are carried over as they are.
  const items = (items: readonly PaletteItem[]) => items.map((item) => ({ ...item, label: copy(item.label) }))
  return groups.map((group) => ({
    ...group,
    title: copy(group.title),
    items: group.items && items(group.items),
    subsections: group.subsections?.map((section) => ({
      ...section,
      title: copy(section.title),
      items: items(section.items),
    })),
  }))
}

/** What the palette and the add menu of an entity's workflow hold. */
export function useWorkflowPaletteGroups(entityType: string): readonly PaletteGroup[] {
  const copy = useStudioCopy()
  // The result keeps its identity until the entity type or the language function changes, so
  // consumers can use it as a dependency.
  return useMemo(
    () => translate(filterPaletteGroupsForScope(workflowPaletteGroups, entityType), copy),
    [entityType, copy],
  )
}
