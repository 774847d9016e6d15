import type { StepKind } from '@/frontend/lib/production/step-catalog'
import type { StepMaker } from './step-maker'
import { assetPrep } from './steps/asset-prep'
import { chapterDraft } from './steps/chapter-draft'
import { clipGeneration } from './steps/clip-generation'
import { continuity } from './steps/continuity'
import { edit } from './steps/edit'
import { exportFilm } from './steps/export'
import { exportPdf } from './steps/export-pdf'
import { illustration } from './steps/illustration'
import { lettering } from './steps/lettering'
import { outline } from './steps/outline'
import { pageBreakdown } from './steps/page-breakdown'
import { pageLayout } from './steps/page-layout'
import { panelArt } from './steps/panel-art'
import { qa } from './steps/qa'
import { research } from './steps/research'
import { script } from './steps/script'
import { storyboard } from './steps/storyboard'
import { visualDevelopment } from './steps/visual-development'

/** Who makes what a step is for. */
const makers: Record<StepKind, StepMaker> = {
  outline,
  script,
  chapter_draft: chapterDraft,
  research,
  continuity,
  page_breakdown: pageBreakdown,
  page_layout: pageLayout,
  storyboard,
  clip_generation: clipGeneration,
  visual_development: visualDevelopment,
  asset_prep: assetPrep,
  panel_art: panelArt,
  illustration,
  lettering,
  qa,
  edit,
  export_pdf: exportPdf,
  export: exportFilm,
}

/** Nobody for a kind that only another client knows. */
export const makerOf = (kind: string): StepMaker | undefined =>
  (makers as Record<string, StepMaker | undefined>)[kind]
