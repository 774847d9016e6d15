/*
 * Builds the guide for any studio address. The address is matched to an id, a kind and a title;
 * the id selects the texts, the kind selects the plan of steps, and the two are joined by text
 * name. A complete guide registered under the same id takes precedence over the assembled one.
 */
import { text } from '@/frontend/lib/language/text'
import { editorGuides } from './editor-guides'
import { entityDetailGuideTexts } from './entity-detail-guide-texts'
import { entityFormGuideTexts } from './entity-form-guide-texts'
import { matchGuidePage, type PageGuideKind } from './guide-pages'
import { listGuideTexts } from './list-guide-texts'
import { onboardingTargets, type OnboardingTarget } from './onboarding-targets'
import type { GuideStepText, PageGuide } from './page-guide'
import { productGuides } from './product-guides'
import { workGuideTexts } from './work-guide-texts'

type StepName = 'header' | 'controls' | 'actions' | 'tabs' | 'content'
type StepTexts = Partial<Record<StepName, GuideStepText>>
type StepPlan = [id: string, target: OnboardingTarget, text: StepName]

const { listContent, listControls, entityTabs, pageActions, pageHeader, pagePrimary } = onboardingTargets

/**
 * Should both lists hold the same id, the one from editorGuides wins, because a Map keeps the last
 * value for a key.
 */
const ownGuides = new Map([...productGuides, ...editorGuides].map((guide) => [guide.id, guide]))

/** The other pages are built alike by kind, so the steps of their guides differ in nothing but the texts. */
const stepPlans: Partial<Record<PageGuideKind, StepPlan[]>> = {
  list: [
    ['list-header', pageHeader, 'header'],
    ['list-controls', listControls, 'controls'],
    ['list-content', listContent, 'content'],
  ],
  'entity-detail': [
    ['entity-header', pageHeader, 'header'],
    ['entity-actions', pageActions, 'actions'],
    ['entity-tabs', entityTabs, 'tabs'],
    ['entity-content', pagePrimary, 'content'],
  ],
  'entity-form': [
    ['form-header', pageHeader, 'header'],
    ['form-actions', pageActions, 'actions'],
    ['form-content', pagePrimary, 'content'],
  ],
}

const anyPagePlan: StepPlan[] = [
  ['page-purpose', pageHeader, 'header'],
  ['page-actions', pageActions, 'actions'],
  ['page-content', pagePrimary, 'content'],
]

/**
 * Here too a later table wins over an earlier one. The `undefined` in the type makes the lookup
 * admit that an id may have no texts.
 */
const stepTexts: Record<string, StepTexts | undefined> = {
  ...listGuideTexts,
  ...entityDetailGuideTexts,
  ...entityFormGuideTexts,
}

const anyPageTexts: StepTexts = {
  header: {
    title: text('This Studio Page'),
    body: text('This page gathers the tools for the work that you opened, and what belongs to it.'),
  },
  actions: {
    title: text('Primary Actions Live Near The Header'),
    body: text('Create, refresh, search, export and edit: what concerns the whole page stands near its top.'),
  },
  content: {
    title: text('Work In The Main Surface'),
    body: text('The main surface holds the page’s details, tabs, editor, gallery or workflow.'),
  },
}

/** Every page has a guide. */
export function resolvePageGuide(path: string): PageGuide {
  const { id, kind, title } = matchGuidePage(path)
  // From the most specific to the most general: texts for the id, then texts for the path, then
  // the general ones.
  const texts: StepTexts = stepTexts[id] ?? workGuideTexts(path) ?? anyPageTexts
  const steps = (stepPlans[kind] ?? anyPagePlan).flatMap(([stepId, target, name]) => {
    const text = texts[name]
    // An empty array makes flatMap leave the step out, so a guide never shows a step without
    // words.
    return text ? [{ id: stepId, target, ...text }] : []
  })
  // `/studio` has the kind `home`, which has no plan, so the steps assembled above are the general
  // ones; its registered guide replaces them along with the title.
  return ownGuides.get(id) ?? { id, title: `${title} Guide`, steps }
}
