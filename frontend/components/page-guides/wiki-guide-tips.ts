/*
 * Fits a page guide to the address it is shown at. The address, with its tab and focus, is first
 * turned into the slug of a wiki article, and that one slug then serves twice: it forms the link
 * put on the steps, and it is the key under which a closing tip is looked up. The tips are built
 * once, when the module loads, and are only read afterwards. A slug without a tip still gets its
 * links.
 */
import { wikiSlugForRoute } from '@/frontend/lib/guides/contextual-wiki'
import type { GuideStepText, PageGuide } from '@/frontend/lib/guides/page-guide'

/** What a guide ends with where the page's article says something that the guide of its kind can't know. */
const wikiGuideTips = new Map<string, GuideStepText>(
  Object.entries({
    'scene-workspace': {
      title: 'Build and review a reusable set',
      body: 'Open a saved version or build a layout. Review camera pictures before choosing Draft or Refined reconstruction. Existing versions stay unchanged; camera video uses the saved set.',
    },
    'entity-media-galleries': {
      title: 'Inspect the saved file before reusing it',
      body: 'Switch media type and open a preview or Details. Check the actual image, clip, audio or model before using it as a reference, selected Take or timeline source.',
    },
    'media-galleries': {
      title: 'Find the right source',
      body: 'Filter by media type and inspect the saved asset. A favorite or thumbnail is a browsing aid, not approval of the underlying output.',
    },
    'storyboard-sequences': {
      title: 'Review frames, then selected clips',
      body: 'Select a Shot, check its framing and duration, then review its selected frame and video Take. Keyframe sheets are optional. Watch the clip before assembly.',
    },
    'production-tab': {
      title: 'Resolve missing media before assembly',
      body: 'Check each Shot’s readiness and selected Take. Pending jobs and placeholders cannot replace finished clips. Open existing operations before retrying paid work.',
    },
    'production-factory': {
      title: 'Plan a budget and review the deliverables',
      body: 'Reopen the existing run, review its budget and checkpoints, then inspect actual scripts, frames, pages and clips. Separately quoted keyframe actions have separate costs.',
    },
    'cuts-editor': {
      title: 'Preview the complete edit',
      body: 'Check source clips, gaps, framing and sound. Save the Cut before exporting. A Composition update requires review and applies only to a linked timeline.',
    },
    chapters: {
      title: 'Finish a readable page sequence',
      body: 'Choose the page or panel before editing. Review character continuity, image crops, text and reading order in Reader, then inspect the exported PDF.',
    },
    'final-cuts': {
      title: 'Inspect the rendered output',
      body: 'Play or download the completed export. Confirm duration, framing and sound. Editing a Cut does not change an older exported file.',
    },
    'inbox-staging-promote': {
      title: 'Review before transferring',
      body: 'Generate or upload personal experiments here, then preview them and choose a destination. Inbox work does not need a new world or project.',
    },
    'ravo-overview': {
      title: 'Set context and review the result',
      body: 'Choose the world or None, state the destination and spending limit, and review proposals and quotes. Open the saved result. Chat preferences and Available tools are inside the composer.',
    },
    conversations: {
      title: 'Resume and manage saved chats',
      body: 'Use search or world groups to find a conversation. Right-click or open its menu to pin, rename, archive or move it to Trash. Archived and trashed chats can be restored.',
    },
  }),
)

/** Leads from every step to the page's illustrated article. */
export function withWikiGuideLinks(
  guide: PageGuide,
  path: string,
  tab?: string | null,
  focus?: string | null,
): PageGuide {
  // Worked out once for the whole guide, so the steps that get the default link lead to the same
  // article, whichever of them is open.
  const slug = wikiSlugForRoute(path, tab, focus)
  // The order of the spreads decides who wins. The link and its label come first, so a step that
  // brings its own primaryHref or primaryLabel keeps it. The tip comes last, so its title and body
  // replace those of the final step. With three steps and the slug 'chapters', steps 0 and 1 keep
  // their texts and step 2 reads 'Finish a readable page sequence'. Where the index isn't the
  // last, or the slug has no tip, false or undefined is spread, which adds nothing. A guide
  // without steps stays empty and shows no tip.
  const steps = guide.steps.map((step, index) => ({
    primaryHref: `/studio/wiki/${slug}`,
    primaryLabel: 'Read the illustrated guide',
    ...step,
    ...(index === guide.steps.length - 1 && wikiGuideTips.get(slug)),
  }))
  // A new guide with new steps is returned; the one passed in stays as it was, so it can be shared
  // between pages.
  return { ...guide, steps }
}
