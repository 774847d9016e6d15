/**
 * What page guides point at: an element names itself by `data-onboarding-target`. Several may carry the same
 * name, and a guide then shows the first that is visible.
 */
export const onboardingTargets = {
  agentWorkspace: 'studio-agent-workspace',
  aiFilters: 'studio-ai-filters',
  aiHistory: 'studio-ai-history',
  aiStats: 'studio-ai-stats',
  chapterCanvas: 'studio-chapter-canvas',
  chapterPagesPanel: 'studio-chapter-pages-panel',
  chapterReferenceBar: 'studio-chapter-reference-bar',
  chapterRightPanel: 'studio-chapter-right-panel',
  collectionBoard: 'studio-collection-board',
  createGrid: 'studio-create-grid',
  cutMediaPanel: 'studio-cut-media-panel',
  cutPreview: 'studio-cut-preview',
  cutTimelineToolbar: 'studio-cut-timeline-toolbar',
  cutTimelineTracks: 'studio-cut-timeline-tracks',
  entityTabs: 'studio-entity-tabs',
  guidesButton: 'studio-guides-button',
  homeHero: 'studio-home-hero',
  listContent: 'studio-list-content',
  listControls: 'studio-list-controls',
  pageActions: 'studio-page-actions',
  pageHeader: 'studio-page-header',
  pagePrimary: 'studio-page-primary',
  storyboardTimeline: 'studio-storyboard-timeline',
  wikiArticle: 'studio-wiki-article',
  wikiArticleBody: 'studio-wiki-article-body',
  wikiHierarchy: 'studio-wiki-hierarchy',
  wikiHome: 'studio-wiki-home',
  wikiSearch: 'studio-wiki-search',
  wikiSections: 'studio-wiki-sections',
  wikiSidebar: 'studio-wiki-sidebar',
} as const

/**
 * The union of the attribute values, not of the property names: `'studio-page-header'` belongs to
 * it, `'pageHeader'` does not. It follows the object by itself, so a new entry is at once a valid
 * target for a guide step, and a removed one makes steps that still use it fail to compile. This
 * rests on `as const`; without it the values would widen to `string`, and any misspelled target
 * would pass.
 */
export type OnboardingTarget = (typeof onboardingTargets)[keyof typeof onboardingTargets]
