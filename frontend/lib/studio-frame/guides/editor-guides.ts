/*
 * Holds the guided tours of the chapter, Cut and sequence editors as plain data, built once when
 * the module loads. A guide is an ordered list of steps, and each step ties a title and a body to
 * a target from `onboardingTargets`. The page header and page actions are targets that several
 * guides share, so the same place on screen is explained in different words depending on the
 * editor. Nothing here looks up an element or shows a step.
 */
import { text } from '@/frontend/lib/language/text'
import { onboardingTargets } from './onboarding-targets'
import type { PageGuide } from './page-guide'

/**
 * Steps are listed in reading order, from the header to the parts of the editor. A step's id
 * needn't resemble its target: `chapter-toolbar` points at the page actions and
 * `chapter-inspector` at the right panel. The ids are distinct across the guides because each
 * begins with its editor's name. Bodies describe where controls are, such as the inspector's
 * button at the top right, so moving a control makes the words wrong although everything still
 * compiles. Two chapter steps tell the person to open that inspector before using what they
 * explain.
 */
export const editorGuides: PageGuide[] = [
  {
    id: 'studio-chapter-editor',
    title: 'Chapter Editor Guide',
    steps: [
      {
        id: 'chapter-header',
        target: onboardingTargets.pageHeader,
        title: text('Every Page Lives Here'),
        body: text('Rename the chapter, change between its pages and its script, and go back to the book.'),
      },
      {
        id: 'chapter-references',
        target: onboardingTargets.chapterReferenceBar,
        title: text('Set The Cast For This Chapter'),
        body: text(
          'Open the inspector with the button at the top right, then Chapter. Add who and what appears, and panels are drawn with them in mind.',
        ),
      },
      {
        id: 'chapter-pages',
        target: onboardingTargets.chapterPagesPanel,
        title: text('Build The Page Sequence'),
        body: text('Add, reorder, duplicate and delete pages.'),
      },
      {
        id: 'chapter-canvas',
        target: onboardingTargets.chapterCanvas,
        title: text('Write And Illustrate Each Page'),
        body: text(
          'Edit text in place, and drag and resize layers. The floating toolbar adds pictures, text and speech bubbles.',
        ),
      },
      {
        id: 'chapter-inspector',
        target: onboardingTargets.chapterRightPanel,
        title: text('Fine-Tune Every Layer'),
        body: text(
          'Select something and open the inspector at the top right: it sets position, size, fonts and colours. Its list of layers reorders, hides, locks and duplicates them.',
        ),
      },
      {
        id: 'chapter-toolbar',
        target: onboardingTargets.pageActions,
        title: text('Tools For The Whole Page'),
        body: text(
          'Lay out the panels with one press, undo and redo what you did, and zoom. What you select brings its own tools.',
        ),
      },
    ],
  },
  {
    id: 'studio-cut-editor',
    title: 'Cut Editor Guide',
    steps: [
      {
        id: 'cut-header',
        target: onboardingTargets.pageHeader,
        title: text('Rename And Navigate This Cut'),
        body: text('Go back to the movie, rename the Cut in place and see whether your changes are saved.'),
      },
      {
        id: 'cut-actions',
        target: onboardingTargets.pageActions,
        title: text('Save, Refresh, And Export'),
        body: text(
          'Export turns this Cut into a film. Edits save themselves; the menu saves at once or loads the Cut again.',
        ),
      },
      {
        id: 'cut-preview',
        target: onboardingTargets.cutPreview,
        title: text('Preview Your Edit'),
        body: text(
          'See the Cut at the playhead, with its titles, fades and colours. There you also choose its format and crop clips.',
        ),
      },
      {
        id: 'cut-timeline-toolbar',
        target: onboardingTargets.cutTimelineToolbar,
        title: text('Edit Commands For The Timeline'),
        body: text(
          'Undo and redo, play and pause, split at the playhead, delete without leaving a gap, arrange tracks and add text.',
        ),
      },
      {
        id: 'cut-timeline-tracks',
        target: onboardingTargets.cutTimelineTracks,
        title: text('Arrange Your Clips'),
        body: text(
          'Drag clips from the media library onto the tracks, trim their edges, and scrub to any moment.',
        ),
      },
      {
        id: 'cut-media-panel',
        target: onboardingTargets.cutMediaPanel,
        title: text('Media Library And Inspector'),
        body: text(
          'Media holds what you can drag onto the timeline. Inspector adjusts the selected clip or track.',
        ),
      },
    ],
  },
  {
    id: 'studio-storyboard-workspace',
    title: 'Sequence editor guide',
    steps: [
      {
        id: 'storyboard-header',
        target: onboardingTargets.pageHeader,
        title: text('Your sequence'),
        body: text('Rename the sequence here. Art direction, on the right, gives all its Shots one look.'),
      },
      {
        id: 'storyboard-timeline',
        target: onboardingTargets.storyboardTimeline,
        title: text('Shape the sequence'),
        body: text(
          'Play the sequence, drag shots into order, change how long they last and add another shot.',
        ),
      },
    ],
  },
]
