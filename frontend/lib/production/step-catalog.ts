/*
 * Holds a fixed table of the kinds of step that a production plan can contain, and turns its
 * entries into new steps. The table is an array, so its order survives when it is filtered by
 * format, while a map built from it at load answers lookups by kind. An entry found either way
 * goes to newPlanStep together with the keys already in use, which copies the defaults and picks a
 * free key. Nothing here adds the step to a plan; that is left to the caller.
 */
import type { PlanNode, ProductionRole, StepExpansion } from './production-plan'
import type { ProductionKind } from './production-run'
import type { ProductionStage } from './production-stages'
import type { GateKey } from './step-choices'

/**
 * The compiler checks that catalog entries use these names, not that each name has an entry. A
 * name added only here would compile, but stepCatalogEntry would return undefined for it.
 */
export type StepKind =
  | 'outline'
  | 'script'
  | 'chapter_draft'
  | 'research'
  | 'continuity'
  | 'page_breakdown'
  | 'page_layout'
  | 'storyboard'
  | 'clip_generation'
  | 'visual_development'
  | 'asset_prep'
  | 'panel_art'
  | 'illustration'
  | 'lettering'
  | 'qa'
  | 'edit'
  | 'export_pdf'
  | 'export'

/**
 * Entries of one group stand together in the catalog, in this same order, and filtering by format
 * keeps them so.
 */
export type StepGroup = 'writing' | 'layout' | 'art' | 'finish'

/** What a kind of step is, and how a new step of it begins. */
export interface ProductionStepKind {
  /**
   * Must be unique in the catalog: of two entries with the same kind, the lookup map would keep
   * only the later one. It is also the stem of the keys that new steps get.
   */
  kind: StepKind
  label: string
  description: string
  /**
   * Becomes the name of the new step; the label and description stay in the catalog and aren't
   * copied.
   */
  defaultName: string
  defaultRole: ProductionRole
  defaultStage: ProductionStage
  /**
   * Required, so a new step begins with a gate even where `parameters` doesn't list 'gate': an
   * export step starts with edit_approval.
   */
  defaultGateKey: GateKey
  /** Without one, the step runs once. */
  defaultExpansion?: StepExpansion
  /**
   * Copied as it is, so a step whose kind leaves this out gets undefined, not false. The kinds
   * that set it are also the ones that list 'optional' in `parameters`.
   */
  optional?: boolean
  /** What people can set of a step. */
  parameters: readonly ('expansion' | 'gate' | 'optional')[]
  /** The productions that can have it. */
  formats: readonly ProductionKind[]
  group: StepGroup
}

/**
 * Without `as const`, these would widen to string[] and no longer fit `formats`.
 */
const drawn = ['comic', 'manga'] as const
/**
 * Serves both as the formats of some entries and as the list that normalizePlanFormat recognises,
 * so a value added here changes both.
 */
const paper = ['book', ...drawn] as const

/** In the order in which people are offered them. */
const productionStepCatalog: readonly ProductionStepKind[] = [
  {
    kind: 'outline',
    label: 'Outline',
    description: 'High-level book structure',
    defaultName: 'Write outline',
    defaultRole: 'writer',
    defaultStage: 'script',
    defaultGateKey: 'outline_approval',
    parameters: ['gate'],
    formats: ['book'],
    group: 'writing',
  },
  {
    kind: 'script',
    label: 'Script',
    description: 'Episode or panel script',
    defaultName: 'Write script',
    defaultRole: 'writer',
    defaultStage: 'script',
    defaultGateKey: 'script_approval',
    defaultExpansion: 'per_chapter',
    parameters: ['expansion', 'gate'],
    formats: ['movie', 'comic', 'manga'],
    group: 'writing',
  },
  {
    kind: 'chapter_draft',
    label: 'Chapter draft',
    description: 'Draft chapter prose',
    defaultName: 'Draft chapters',
    defaultRole: 'writer',
    defaultStage: 'script',
    defaultGateKey: 'script_approval',
    defaultExpansion: 'per_chapter',
    parameters: ['expansion', 'gate'],
    formats: ['book'],
    group: 'writing',
  },
  {
    kind: 'research',
    label: 'Research',
    description: 'Gather references',
    defaultName: 'Research references',
    defaultRole: 'continuity',
    defaultStage: 'script',
    defaultGateKey: 'script_approval',
    parameters: ['gate'],
    formats: ['book'],
    group: 'writing',
  },
  {
    kind: 'continuity',
    label: 'Continuity',
    description: 'Review consistency',
    defaultName: 'Continuity review',
    defaultRole: 'continuity',
    defaultStage: 'script',
    defaultGateKey: 'continuity_approval',
    parameters: ['gate'],
    formats: ['movie', 'book', 'comic', 'manga'],
    group: 'writing',
  },
  {
    kind: 'page_breakdown',
    label: 'Page breakdown',
    description: 'Script into pages and panels',
    defaultName: 'Break into pages',
    defaultRole: 'page_director',
    defaultStage: 'storyboard',
    defaultGateKey: 'breakdown_approval',
    defaultExpansion: 'per_chapter',
    parameters: ['expansion', 'gate'],
    formats: drawn,
    group: 'layout',
  },
  {
    kind: 'page_layout',
    label: 'Page layout',
    description: 'Assemble page grids',
    defaultName: 'Lay out pages',
    defaultRole: 'page_director',
    defaultStage: 'storyboard',
    defaultGateKey: 'layout_approval',
    defaultExpansion: 'per_page',
    parameters: ['expansion', 'gate'],
    formats: paper,
    group: 'layout',
  },
  {
    kind: 'storyboard',
    label: 'Storyboard',
    description: 'Plan shot sequences',
    defaultName: 'Plan storyboard',
    defaultRole: 'shot_director',
    defaultStage: 'storyboard',
    defaultGateKey: 'storyboard_approval',
    defaultExpansion: 'per_scene',
    parameters: ['expansion', 'gate'],
    formats: ['movie'],
    group: 'layout',
  },
  {
    kind: 'clip_generation',
    label: 'Clip generation',
    description: 'Generate each shot’s video clip',
    defaultName: 'Generate clips',
    defaultRole: 'asset_prep',
    defaultStage: 'assets',
    defaultGateKey: 'clip_approval',
    defaultExpansion: 'per_panel',
    parameters: ['expansion', 'gate'],
    formats: ['movie'],
    group: 'art',
  },
  {
    kind: 'visual_development',
    label: 'Visual development',
    description: 'Look and reference frames',
    defaultName: 'Visual development',
    defaultRole: 'asset_prep',
    defaultStage: 'assets',
    defaultGateKey: 'storyboard_approval',
    parameters: ['gate'],
    formats: ['movie'],
    group: 'art',
  },
  {
    kind: 'asset_prep',
    label: 'Asset prep',
    description: 'Reference assets',
    defaultName: 'Prepare assets',
    defaultRole: 'asset_prep',
    defaultStage: 'assets',
    defaultGateKey: 'clip_approval',
    defaultExpansion: 'per_entity',
    optional: true,
    parameters: ['expansion', 'gate', 'optional'],
    formats: ['movie'],
    group: 'art',
  },
  {
    kind: 'panel_art',
    label: 'Panel art',
    description: 'Generate comic panels',
    defaultName: 'Generate panel art',
    defaultRole: 'asset_prep',
    defaultStage: 'assets',
    defaultGateKey: 'art_approval',
    defaultExpansion: 'per_page_layer',
    parameters: ['expansion', 'gate'],
    formats: drawn,
    group: 'art',
  },
  {
    kind: 'illustration',
    label: 'Illustration',
    description: 'Optional book art',
    defaultName: 'Illustrations',
    defaultRole: 'asset_prep',
    defaultStage: 'assets',
    defaultGateKey: 'art_approval',
    defaultExpansion: 'per_chapter',
    optional: true,
    parameters: ['expansion', 'gate', 'optional'],
    formats: ['book'],
    group: 'art',
  },
  {
    kind: 'lettering',
    label: 'Lettering',
    description: 'Speech bubbles and captions',
    defaultName: 'Apply lettering',
    defaultRole: 'letterer',
    defaultStage: 'assets',
    defaultGateKey: 'lettering_approval',
    defaultExpansion: 'per_page',
    parameters: ['expansion', 'gate'],
    formats: drawn,
    group: 'art',
  },
  {
    kind: 'qa',
    label: 'QA',
    description: 'Quality review',
    defaultName: 'Run QA',
    defaultRole: 'editor',
    defaultStage: 'edit',
    defaultGateKey: 'qa_approval',
    parameters: ['gate'],
    formats: paper,
    group: 'finish',
  },
  {
    kind: 'edit',
    label: 'Edit',
    description: 'Assemble the cut',
    defaultName: 'Assemble edit',
    defaultRole: 'editor',
    defaultStage: 'edit',
    defaultGateKey: 'edit_approval',
    parameters: ['gate'],
    formats: ['movie'],
    group: 'finish',
  },
  {
    kind: 'export_pdf',
    label: 'Export PDF',
    description: 'Paper deliverable',
    defaultName: 'Export PDF',
    defaultRole: 'editor',
    defaultStage: 'export',
    defaultGateKey: 'qa_approval',
    parameters: [],
    formats: paper,
    group: 'finish',
  },
  {
    kind: 'export',
    label: 'Export cut',
    description: 'Final video export',
    defaultName: 'Export final cut',
    defaultRole: 'editor',
    defaultStage: 'export',
    defaultGateKey: 'edit_approval',
    parameters: [],
    formats: ['movie'],
    group: 'finish',
  },
]

/**
 * The key type is widened from StepKind to string, so that any kind found in a plan can be looked
 * up without a cast.
 */
const entries: ReadonlyMap<string, ProductionStepKind> = new Map(
  productionStepCatalog.map((entry) => [entry.kind, entry]),
)

/** Nothing for a kind that only another client knows. */
export const stepCatalogEntry = (kind: string): ProductionStepKind | undefined => entries.get(kind)

/**
 * Returns a new array in catalog order, but its entries are the shared ones of the table. For
 * 'movie' the first three are script, continuity and storyboard.
 */
export const stepKindsForFormat = (format: ProductionKind): ProductionStepKind[] =>
  productionStepCatalog.filter(({ formats }) => formats.includes(format))

/** Whatever nobody knows is planned as a movie. */
export function normalizePlanFormat(value: unknown): ProductionKind {
  // Anything but a string becomes empty text, which matches no format and so ends as 'movie'. '
  // Manga ' is trimmed and lowercased to 'manga', which is found.
  const format = typeof value === 'string' ? value.trim().toLowerCase() : ''
  // Returning the list's own element gives the narrow type without a cast. 'movie' isn't in the
  // list, but comes out right through the fallback.
  return paper.find((known) => known === format) ?? 'movie'
}

/** `script`, `script_2`, `script_3` and so on. */
function uniqueStepKey(kind: string, taken: readonly string[]): string {
  // Duplicates in `taken` do no harm, as the set holds each key once.
  const keys = new Set(taken)
  let key = kind
  // The bare kind counts as the first, so numbers begin at 2. The first gap wins: with script and
  // script_3 taken, the loop stops at script_2. A key that was freed can therefore be given out
  // again. The loop ends because `taken` is finite.
  for (let number = 2; keys.has(key); number++) key = `${kind}_${number}`
  return key
}

/** A new step, beside steps with the keys that are `taken`. */
export const newPlanStep = (entry: ProductionStepKind, taken: readonly string[]): PlanNode => ({
  key: uniqueStepKey(entry.kind, taken),
  name: entry.defaultName,
  kind: entry.kind,
  role: entry.defaultRole,
  stage: entry.defaultStage,
  gate_key: entry.defaultGateKey,
  expansion: entry.defaultExpansion,
  optional: entry.optional,
  input: {},
})
