/*
 * Builds the heading of a making dialog from the studio shown, the kind of thing made and the
 * record it is for. The `looks` table pairs a studio with a general title and an icon, and titleOf
 * puts a narrower title in its place where one fits. DialogTitle passes the outcome through copy
 * and sets the record's name beside it, or the label of the record's type when there is no name.
 */
import { AudioLines, Box, ImageUpscale, Image, type LucideIcon, Pencil, Sparkles, Video } from 'lucide-react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel, findEntityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioName } from './studio-choice'

const looks: Record<StudioName, { title: string; Icon: LucideIcon }> = {
  model3D: { title: text('Create 3D model'), Icon: Box },
  imageEdit: { title: text('Edit image'), Icon: Pencil },
  image: { title: text('Create image'), Icon: Image },
  imageUpscale: { title: text('Upscale image'), Icon: ImageUpscale },
  videoEdit: { title: text('Edit video'), Icon: Pencil },
  videoUpscale: { title: text('Upscale video'), Icon: ImageUpscale },
  video: { title: text('Create video'), Icon: Video },
  audio: { title: text('Create audio'), Icon: AudioLines },
  text: { title: text('Write content'), Icon: Sparkles },
}

/**
 * Asked when the caller gives no textTitle. A type that is not listed here ends at the general
 * 'Write content'.
 */
const textTitles = new Map([
  ['name', text('Write name')],
  ['description', text('Write description')],
  ['title', text('Write title')],
])

interface TitleProps {
  studio: StudioName
  type: string
  textTitle?: string
  entityType?: string
  entityName?: string
  universeId?: string
}

export function StudioIcon({ studio }: { studio: StudioName }) {
  const { Icon } = looks[studio]
  return <Icon aria-hidden />
}

/** What is being made, and for whom. */
export function DialogTitle({ entityName, ...made }: TitleProps) {
  const copy = useStudioCopy()
  // A name of nothing but spaces becomes empty here and counts as no name, so the type's label is
  // shown instead.
  const name = entityName?.trim()
  const { entityType } = made
  const label = entityType && copy(entityTypeLabel(entityType))
  return (
    <span className="flex min-w-0 items-baseline gap-2">
      <span className="shrink-0">{copy(titleOf(made))}</span>
      {name ? (
        <span className="flex min-w-0 items-center gap-1.5 self-center text-ink-2">
          <EntityTypeBadge entityType={entityType} />
          <span className="truncate">{name}</span>
        </span>
      ) : (
        label && <span className="truncate text-ink-2">{label}</span>
      )}
    </span>
  )
}

/**
 * Gives a title that still has to go through copy. The special cases come first, so a scene's
 * description is 'Write script' even where a textTitle is given. An empty textTitle keeps the map
 * from being asked, but || then passes over it and the title is 'Write content'.
 */
export function titleOf({ studio, type, textTitle, entityType, universeId }: TitleProps): string {
  // Both the type and the universe are needed for 'Create audio'; if either is missing or empty,
  // the title is about voices.
  if (studio === 'audio' && !(entityType && universeId)) return text('Design voices')
  if (studio === 'model3D' && entityType === 'place') return text('Create splat')
  // What is written of a scene is its script.
  if (studio === 'text' && type === 'description' && entityType === 'scene') return text('Write script')
  return (studio === 'text' && (textTitle ?? textTitles.get(type))) || looks[studio].title
}

function EntityTypeBadge({ entityType = '' }: { entityType?: string }) {
  const copy = useStudioCopy()
  // A type without a label gets no badge, and the name then stands alone.
  const label = findEntityTypeLabel(entityType)
  if (!label) return null
  return (
    <Tooltip label={copy(label)}>
      <span
        role="img"
        aria-label={copy(label)}
        className="grid size-5 shrink-0 place-items-center rounded-full bg-ink/8"
      >
        <EntityTypeIcon type={entityType} className="size-3" />
      </span>
    </Tooltip>
  )
}
