import { text } from '@/frontend/lib/language/text'
import { onboardingTargets } from './onboarding-targets'
import type { PageGuide } from './page-guide'

/** The guides of pages that are the only ones of their sort. */
export const productGuides: PageGuide[] = [
  {
    id: 'studio-home',
    title: 'Studio Home Guide',
    steps: [
      {
        id: 'home',
        target: onboardingTargets.homeHero,
        title: text('Home Is Your Starting Point'),
        body: text(
          'Come back here to go on with your last work, or to create something new. The sign at the top left leads here from every page.',
        ),
      },
      {
        id: 'create-grid',
        target: onboardingTargets.createGrid,
        title: text('Start Something New'),
        body: text(
          'Create a universe first. Its movies, books, characters, places and items follow inside it.',
        ),
      },
      {
        id: 'guides',
        target: onboardingTargets.guidesButton,
        title: text('Bring This Guide Back'),
        body: text(
          'Press the book to read about the page you are on. The menu beside it turns page guides on or off and replays this tour.',
        ),
        primaryHref: '/studio/wiki/content-hierarchy',
        primaryLabel: text('Open hierarchy guide'),
      },
    ],
  },
  {
    id: 'studio-ai-generations',
    title: 'AI Generations Guide',
    steps: [
      {
        id: 'history',
        target: onboardingTargets.pageHeader,
        title: text('Track Generation Work'),
        body: text('Follow what your generations cost, which ones are still running and what they made.'),
      },
      {
        id: 'stats',
        target: onboardingTargets.aiStats,
        title: text('Read Usage At A Glance'),
        body: text(
          'See what you have spent and made lately. Before you generate something again, check that it isn’t still in progress.',
        ),
      },
      {
        id: 'filters',
        target: onboardingTargets.aiFilters,
        title: text('Filter The History'),
        body: text('Narrow the list by time, type or status.'),
      },
      {
        id: 'results',
        target: onboardingTargets.aiHistory,
        title: text('Review Or Reuse Outputs'),
        body: text(
          'Open a result to inspect or download it, and see what became of generations that failed or are still running.',
        ),
      },
    ],
  },
  {
    id: 'studio-wiki',
    title: 'Wiki Guide',
    steps: [
      {
        id: 'wiki-home',
        target: onboardingTargets.wikiHome,
        title: text('Use Wiki As The Product Map'),
        body: text(
          'The wiki explains every part of the Studio and how they fit together from first idea to finished work.',
        ),
      },
      {
        id: 'wiki-hierarchy',
        target: onboardingTargets.wikiHierarchy,
        title: text('Start With The Hierarchy'),
        body: text(
          'The diagram shows how universes, entities, books, movies, scenes and media belong together.',
        ),
      },
      {
        id: 'wiki-search',
        target: onboardingTargets.wikiSearch,
        title: text('Search By Workflow'),
        body: text(
          'Not sure where something lives? Search for what you want to do, for a feature or for a tag.',
        ),
      },
      {
        id: 'wiki-sections',
        target: onboardingTargets.wikiSections,
        title: text('Browse By Section'),
        body: text('Sections gather help by kind of work, from the big ideas down to single tools.'),
      },
    ],
  },
  {
    id: 'studio-wiki-article',
    title: 'Wiki Article Guide',
    steps: [
      {
        id: 'wiki-article-header',
        target: onboardingTargets.wikiArticle,
        title: text('Article Context'),
        body: text('Each article opens with its section, its title, a short description and its tags.'),
      },
      {
        id: 'wiki-sidebar',
        target: onboardingTargets.wikiSidebar,
        title: text('Browse The Wiki Tree'),
        body: text('Jump to another section, search all articles or go back to Wiki Home from here.'),
      },
      {
        id: 'wiki-article-body',
        target: onboardingTargets.wikiArticleBody,
        title: text('Read And Follow Links'),
        body: text('The article takes you through the work step by step. The links at its end go deeper.'),
      },
    ],
  },
  {
    id: 'studio-agent',
    title: 'Ravo Guide',
    steps: [
      {
        id: 'ravo-header',
        target: onboardingTargets.pageHeader,
        title: text('Ravo Is Your Studio Collaborator'),
        body: text(
          'Ask for ideas for your lore, for prompts, for work on a scene, or what a production still lacks. Ravo knows what you worked on last.',
        ),
      },
      {
        id: 'ravo-workspace',
        target: onboardingTargets.agentWorkspace,
        title: text('Chat With Context'),
        body: text(
          'Write what you want, and name the page, person or place that it is about. Type @ to choose a name from a list.',
        ),
      },
    ],
  },
  {
    id: 'studio-collection-detail',
    title: 'Collection Detail Guide',
    steps: [
      {
        id: 'collection-header',
        target: onboardingTargets.pageHeader,
        title: text('Your Collection Board'),
        body: text('Press Details to change the collection’s name and description.'),
      },
      {
        id: 'collection-actions',
        target: onboardingTargets.pageActions,
        title: text('Edit And Manage'),
        body: text('Press Add media to fill the board. Details renames it, and “…” deletes it.'),
      },
      {
        id: 'collection-board',
        target: onboardingTargets.collectionBoard,
        title: text('Pin And Arrange Media'),
        body: text('Add assets from the media library, or with "Save to collection" in any gallery.'),
      },
    ],
  },
  {
    id: 'studio-profile',
    title: 'Profile Guide',
    steps: [
      {
        id: 'profile-header',
        target: onboardingTargets.pageHeader,
        title: text('Your Account Hub'),
        body: text(
          'Come here to change your photo, to see how full your storage is, or to change what you pay for.',
        ),
      },
      {
        id: 'profile-content',
        target: onboardingTargets.pagePrimary,
        title: text('Billing, Storage, And Feedback'),
        body: text(
          'Choose a section in the list to get to your plan, your connections, or how the studio looks and sounds. To send feedback, open “Support” in the account menu.',
        ),
      },
    ],
  },
  {
    id: 'studio-admin',
    title: 'Admin Console Guide',
    steps: [
      {
        id: 'admin-header',
        target: onboardingTargets.pageHeader,
        title: text('Platform Operations'),
        body: text(
          'Look here to see what the platform earns, what its operators did, and whether anything fails. The time tells when the figures were last refreshed.',
        ),
      },
      {
        id: 'admin-content',
        target: onboardingTargets.pagePrimary,
        title: text('Analytics, Operations, Feedback, Pricing'),
        body: text(
          'Choose a tab: read the revenue figures, put an account right, answer feedback, or change what models cost. Whatever you do to an account is recorded.',
        ),
      },
    ],
  },
]
