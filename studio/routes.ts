import { SettingsPageSkeleton } from '@/frontend/components/account/settings/settings-page-skeleton'
import { NotFoundView } from '@/frontend/components/studio-frame/route-switch/not-found-view'
import type { StudioRoute } from '@/frontend/components/studio-frame/route-switch/studio-route-switch'
import { tabRedirectRoute } from '@/frontend/components/studio-frame/route-switch/tab-redirect-route'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { isBackTab } from '@/frontend/lib/navigation/back-links'

/** The signed-in pages. A literal segment outranks a parameter, whatever the order. */
export const studioRoutes: StudioRoute[] = [
  { path: '/studio', Screen: lazyScreen(() => import('@/frontend/app/studio/page'), 'StudioHomePage') },
  {
    path: '/studio/admin',
    Screen: lazyScreen(() => import('@/frontend/app/studio/admin/page'), 'AdminConsolePage'),
  },
  {
    path: '/studio/agent',
    Screen: lazyScreen(() => import('@/frontend/app/studio/agent/page'), 'AgentPage'),
  },
  {
    path: '/studio/ai-generations/:id',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/ai-generations/[id]/page'),
      'AiGenerationDetailPage',
    ),
  },
  {
    path: '/studio/ai-generations',
    Screen: lazyScreen(() => import('@/frontend/app/studio/ai-generations/page'), 'AiGenerationsPage'),
  },
  {
    path: '/studio/assets',
    Screen: lazyScreen(() => import('@/frontend/app/studio/assets/page'), 'AssetsPage'),
  },
  {
    path: '/studio/books',
    Screen: lazyScreen(() => import('@/frontend/app/studio/books/page'), 'BooksPage'),
  },
  {
    path: '/studio/characters',
    Screen: lazyScreen(() => import('@/frontend/app/studio/characters/page'), 'CharactersClient'),
  },
  {
    path: '/studio/collections/:id',
    Screen: lazyScreen(() => import('@/frontend/app/studio/collections/[id]/page'), 'CollectionBoardPage'),
  },
  {
    path: '/studio/collections',
    Screen: lazyScreen(() => import('@/frontend/app/studio/collections/page'), 'CollectionsPage'),
  },
  { path: '/studio/design-system', Screen: NotFoundView },
  {
    path: '/studio/inbox',
    Screen: lazyScreen(() => import('@/frontend/app/studio/inbox/page'), 'InboxPage'),
  },
  {
    path: '/studio/items',
    Screen: lazyScreen(() => import('@/frontend/app/studio/items/page'), 'ItemsPage'),
  },
  {
    path: '/studio/movies',
    Screen: lazyScreen(() => import('@/frontend/app/studio/movies/page'), 'MoviesPage'),
  },
  {
    path: '/studio/places',
    Screen: lazyScreen(() => import('@/frontend/app/studio/places/page'), 'PlacesPage'),
  },
  {
    path: '/studio/profile',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/profile/page'),
      'SettingsPage',
      SettingsPageSkeleton,
    ),
  },
  { path: '/studio/projects', Screen: NotFoundView },
  {
    path: '/studio/prompt-library',
    Screen: lazyScreen(() => import('@/frontend/app/studio/prompt-library/page'), 'PromptLibraryPage'),
  },
  {
    path: '/studio/support',
    Screen: lazyScreen(() => import('@/frontend/app/studio/support/page'), 'SupportPage'),
  },
  {
    path: '/studio/universes/:id/books/:projectId/chapters/:chapterId/write',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/chapters/[chapterId]/write/page'),
      'ChapterWritePage',
    ),
  },
  {
    path: '/studio/universes/:id/books/:projectId/chapters/:chapterId/script',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/chapters/[chapterId]/script/page'),
      'ChapterScriptPage',
    ),
  },
  {
    path: '/studio/universes/:id/books/:projectId/chapters/:chapterId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/chapters/[chapterId]/page'),
      'ChapterEditorPage',
    ),
  },
  {
    path: '/studio/universes/:id/books/:projectId/covers/:side',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/covers/[side]/page'),
      'BookCoverEditorPage',
    ),
  },
  {
    path: '/studio/universes/:id/books/:projectId/read',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/read/page'),
      'BookReadPage',
    ),
  },
  {
    path: '/studio/universes/:id/books/:projectId/production/:runId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/production/[runId]/page'),
      'BookProductionRunPage',
    ),
  },
  {
    path: '/studio/universes/:id/books/:projectId/production',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/production/page'),
      'BookProductionListPage',
    ),
  },
  {
    path: '/studio/universes/:id/movies/:projectId/production/:runId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/movies/[projectId]/production/[runId]/page'),
      'MovieProductionRunPage',
    ),
  },
  {
    path: '/studio/universes/:id/movies/:projectId/production',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/movies/[projectId]/production/page'),
      'MovieProductionListPage',
    ),
  },
  { path: '/studio/universes/:id/books/:projectId/chapters', Screen: tabRedirectRoute('book', 'chapters') },
  { path: '/studio/universes/:id/books', Screen: tabRedirectRoute('universe', 'books') },
  {
    path: '/studio/universes/:id/characters/:characterId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/characters/[characterId]/page'),
      'CharacterPage',
    ),
  },
  { path: '/studio/universes/:id/characters', Screen: tabRedirectRoute('universe', 'characters') },
  {
    path: '/studio/universes/:id/items/:itemId',
    Screen: lazyScreen(() => import('@/frontend/app/studio/universes/[id]/items/[itemId]/page'), 'ItemPage'),
  },
  { path: '/studio/universes/:id/items', Screen: tabRedirectRoute('universe', 'items') },
  { path: '/studio/universes/:id/movies/:projectId/cuts', Screen: tabRedirectRoute('movie', 'edition') },
  {
    path: '/studio/universes/:id/movies/:projectId/cuts/:cutId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/movies/[projectId]/cuts/[cutId]/page'),
      'CutEditorPage',
    ),
  },
  {
    path: '/studio/universes/:id/movies/:projectId/scenes/:sceneId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/movies/[projectId]/scenes/[sceneId]/page'),
      'ScenePage',
    ),
  },
  {
    path: '/studio/universes/:id/movies/:projectId/scenes/:sceneId/edit',
    Screen: tabRedirectRoute('scene', 'script', ({ backTab }) => ({
      focus: 'legacy-edit',
      ...(isBackTab(backTab) && { backTab }),
    })),
  },
  {
    path: '/studio/universes/:id/movies/:projectId/scenes/:sceneId/storyboards',
    Screen: tabRedirectRoute('scene', 'storyboard'),
  },
  {
    path: '/studio/universes/:id/movies/:projectId/scenes/:sceneId/storyboards/:sequenceId',
    Screen: lazyScreen(
      () =>
        import('@/frontend/app/studio/universes/[id]/movies/[projectId]/scenes/[sceneId]/storyboards/[sequenceId]/page'),
      'StoryboardSequencePage',
    ),
  },
  {
    path: '/studio/universes/:id/movies/:projectId/scenes/:sceneId/write',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/movies/[projectId]/scenes/[sceneId]/write/page'),
      'SceneWriterPage',
    ),
  },
  { path: '/studio/universes/:id/movies/:projectId/scenes', Screen: tabRedirectRoute('movie', 'scenes') },
  { path: '/studio/universes/:id/movies', Screen: tabRedirectRoute('universe', 'movies') },
  {
    path: '/studio/universes/:id/places/:placeId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/places/[placeId]/page'),
      'PlacePage',
    ),
  },
  { path: '/studio/universes/:id/places', Screen: tabRedirectRoute('universe', 'places') },
  {
    path: '/studio/universes/:id',
    Screen: lazyScreen(() => import('@/frontend/app/studio/universes/[id]/page'), 'UniversePage'),
  },
  {
    path: '/studio/universes',
    Screen: lazyScreen(() => import('@/frontend/app/studio/universes/page'), 'UniversesClient'),
  },
  {
    path: '/studio/universes/new',
    Screen: lazyScreen(() => import('@/frontend/app/studio/universes/new/page'), 'UniverseCreatePage'),
  },
  {
    path: '/studio/universes/:id/edit',
    Screen: lazyScreen(() => import('@/frontend/app/studio/universes/[id]/edit/page'), 'UniverseEditPage'),
  },
  {
    path: '/studio/universes/:id/characters/new',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/characters/new/page'),
      'CharacterCreatePage',
    ),
  },
  {
    path: '/studio/universes/:id/characters/:characterId/edit',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/characters/[characterId]/edit/page'),
      'CharacterEditPage',
    ),
  },
  {
    path: '/studio/universes/:id/places/new',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/places/new/page'),
      'PlaceCreatePage',
    ),
  },
  {
    path: '/studio/universes/:id/places/:placeId/edit',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/places/[placeId]/edit/page'),
      'PlaceEditPage',
    ),
  },
  {
    path: '/studio/universes/:id/items/new',
    Screen: lazyScreen(() => import('@/frontend/app/studio/universes/[id]/items/new/page'), 'ItemCreatePage'),
  },
  {
    path: '/studio/universes/:id/items/:itemId/edit',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/items/[itemId]/edit/page'),
      'ItemEditPage',
    ),
  },
  {
    path: '/studio/universes/:id/movies/:projectId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/movies/[projectId]/page'),
      'MoviePage',
    ),
  },
  {
    path: '/studio/universes/:id/movies/new',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/movies/new/page'),
      'MovieCreatePage',
    ),
  },
  {
    path: '/studio/universes/:id/movies/:projectId/edit',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/movies/[projectId]/edit/page'),
      'MovieEditPage',
    ),
  },
  {
    path: '/studio/universes/:id/books/:projectId',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/page'),
      'BookPage',
    ),
  },
  {
    path: '/studio/universes/:id/books/new',
    Screen: lazyScreen(() => import('@/frontend/app/studio/universes/[id]/books/new/page'), 'BookCreatePage'),
  },
  {
    path: '/studio/universes/:id/books/:projectId/edit',
    Screen: lazyScreen(
      () => import('@/frontend/app/studio/universes/[id]/books/[projectId]/edit/page'),
      'BookEditPage',
    ),
  },
  {
    path: '/studio/voice-ids',
    Screen: lazyScreen(() => import('@/frontend/app/studio/voice-ids/page'), 'VoicesPage'),
  },
  {
    path: '/studio/wiki',
    Screen: lazyScreen(() => import('@/frontend/app/studio/wiki/page'), 'WikiIndexRoute'),
  },
  {
    path: '/studio/wiki/:slug',
    Screen: lazyScreen(() => import('@/frontend/app/studio/wiki/[slug]/page'), 'WikiArticleRoute'),
  },
]
