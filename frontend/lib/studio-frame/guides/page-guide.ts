import type { OnboardingTarget } from './onboarding-targets'

/** A short tour of a page. Its texts are English; whoever shows them translates them. */
export interface PageGuide {
  /** Under this id the guide is dismissed. */
  id: string
  title: string
  steps: PageGuideStep[]
}

export interface PageGuideStep {
  id: string
  target: OnboardingTarget
  title: string
  body: string
  /** A link under the text; it needs its label. */
  primaryHref?: string
  primaryLabel?: string
}

export interface GuideStepText {
  title: string
  body: string
}

/** What the guide of a page says on which people work at length. */
export type WorkGuideTexts = Record<'header' | 'actions' | 'content', GuideStepText>
