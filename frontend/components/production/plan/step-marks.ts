/*
 * Gives each kind of step an icon and a tinted tile, and sorts the kinds that a format offers into
 * groups for the palette. Icons go by kind and tints by group, except that two kinds share a tint
 * of their own. The palette takes its marks from getStepMark, so other callers of it get the same
 * look.
 */
import {
  Clapperboard,
  FileImage,
  FileText,
  Film,
  LayoutGrid,
  type LucideIcon,
  Paintbrush,
  ScanSearch,
  ShieldCheck,
  Sparkles,
  Type,
} from 'lucide-react'
import type { PaletteGroup } from '@/frontend/components/canvas-surface/palette-item'
import type { ProductionKind } from '@/frontend/lib/production/production-run'
import {
  type ProductionStepKind,
  type StepGroup,
  type StepKind,
  stepKindsForFormat,
} from '@/frontend/lib/production/step-catalog'

/**
 * Typed by StepKind, so a new kind doesn't compile until it has an icon here.
 */
const icons: Record<StepKind, LucideIcon> = {
  outline: FileText,
  script: FileText,
  chapter_draft: FileText,
  research: ScanSearch,
  continuity: ShieldCheck,
  page_breakdown: LayoutGrid,
  page_layout: LayoutGrid,
  storyboard: Clapperboard,
  clip_generation: Film,
  visual_development: Sparkles,
  asset_prep: FileImage,
  panel_art: Paintbrush,
  illustration: Paintbrush,
  lettering: Type,
  qa: ShieldCheck,
  edit: Film,
  export_pdf: FileText,
  export: Film,
}

/**
 * The order of the entries is the order of the groups in the palette.
 */
const groups: Record<StepGroup, { title: string; iconClass: string }> = {
  writing: { title: 'Writing', iconClass: 'bg-entity-movie/10 text-entity-movie' },
  layout: { title: 'Layout', iconClass: 'bg-entity-universe/10 text-entity-universe' },
  art: { title: 'Art', iconClass: 'bg-entity-character/10 text-entity-character' },
  finish: { title: 'Finish', iconClass: 'bg-entity-place/10 text-entity-place' },
}

/**
 * Overrides the tint of the group for research and continuity, whichever group they belong to.
 */
const checking = 'bg-entity-item/10 text-entity-item'

/** The icon of a kind, and the tint of its tile. */
export const getStepMark = ({ kind, group }: ProductionStepKind) => ({
  Icon: icons[kind],
  iconClass: kind === 'research' || kind === 'continuity' ? checking : groups[group].iconClass,
})

/** The steps that a production of this format can have. */
export function planPaletteGroups(format: ProductionKind): PaletteGroup[] {
  const offered = stepKindsForFormat(format)
  // A group without a step on offer is dropped, so a format with no layout steps shows at most
  // three titles.
  return Object.entries(groups)
    .map(([id, { title }]) => ({
      id,
      title,
      items: offered
        .filter(({ group }) => group === id)
        .map((entry) => ({ id: entry.kind, label: entry.label, ...getStepMark(entry) })),
    }))
    .filter(({ items }) => items.length > 0)
}
