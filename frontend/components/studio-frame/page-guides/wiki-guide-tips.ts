/*
 * Fits a page's guide to the article about that page. The route, with its tab and focus, gives the
 * slug of the article; the slug makes the link for the steps and also looks up a closing tip in a
 * fixed table. The tip takes over the texts of the last step instead of adding one, so the guide
 * keeps its length. Where the table has no entry, or the page doesn't suit it, the steps get the
 * link and keep their own texts.
 */
import { text } from '@/frontend/lib/language/text'
import { wikiSlugForRoute } from '@/frontend/lib/studio-frame/guides/contextual-wiki'
import type { GuideStepText, PageGuide } from '@/frontend/lib/studio-frame/guides/page-guide'
import { workGuideTexts } from '@/frontend/lib/studio-frame/guides/work-guide-texts'

/** What a guide ends with where the page's article says something that the guide of its kind can't know. */
const wikiGuideTips = new Map<string, GuideStepText>(
  Object.entries({
    'scene-workspace': {
      title: text('Build and review a reusable set'),
      body: text(
        'Open a saved version or build a layout. Review camera pictures before choosing Draft or Refined reconstruction. Existing versions stay unchanged; camera video uses the saved set.',
      ),
    },
    'entity-media-galleries': {
      title: text('Inspect the saved file before reusing it'),
      body: text(
        'Switch media type and open a preview or Details. Check the actual image, clip, audio or model before using it as a reference, selected Take or timeline source.',
      ),
    },
    'media-galleries': {
      title: text('Find the right source'),
      body: text(
        'Filter by media type and inspect the saved asset. A favorite or thumbnail is a browsing aid, not approval of the underlying output.',
      ),
    },
    'storyboard-sequences': {
      title: text('Review frames, then selected clips'),
      body: text(
        'Select a Shot, check its framing and duration, then review its selected frame and video Take. Keyframe sheets are optional. Watch the clip before assembly.',
      ),
    },
    'production-tab': {
      title: text('Resolve missing media before assembly'),
      body: text(
        'Check each Shot’s readiness and selected Take. Pending jobs and placeholders cannot replace finished clips. Open existing operations before retrying paid work.',
      ),
    },
    'production-factory': {
      title: text('Plan a budget and review the deliverables'),
      body: text(
        'Reopen the existing run, review its budget and checkpoints, then inspect actual scripts, frames, pages and clips. Separately quoted keyframe actions have separate costs.',
      ),
    },
    'cuts-editor': {
      title: text('Preview the complete edit'),
      body: text(
        'Check source clips, gaps, framing and sound, then export: the Cut saves itself. A Composition update requires review and applies only to a linked timeline.',
      ),
    },
    chapters: {
      title: text('Finish a readable page sequence'),
      body: text(
        'Choose the page or panel before editing. Review character continuity, image crops, text and reading order in Reader, then inspect the exported PDF.',
      ),
    },
    'final-cuts': {
      title: text('Inspect the rendered output'),
      body: text(
        'Play or download the completed export. Confirm duration, framing and sound. Editing a Cut does not change an older exported file.',
      ),
    },
    'inbox-staging-promote': {
      title: text('Review before transferring'),
      body: text(
        'Generate or upload personal experiments here, then preview them and choose a destination. Inbox work does not need a new world or project.',
      ),
    },
    'ravo-overview': {
      title: text('Set context and review the result'),
      body: text(
        'Choose the world or None, state the destination and spending limit, and review proposals and quotes. Open the saved result. Chat preferences and Available tools are inside the composer.',
      ),
    },
    conversations: {
      title: text('Resume and manage saved chats'),
      body: text(
        'Use search or world groups to find a conversation. Right-click or open its menu to pin, rename, archive or move it to Trash. Archived and trashed chats can be restored.',
      ),
    },
  }),
)

/** Ends the guide with the tip of the page's article, and leads from every step to that article. */
export function withWikiGuideLinks(
  guide: PageGuide,
  path: string,
  tab?: string | null,
  focus?: string | null,
): PageGuide {
  // The keys of the table above have to match what this gives. A tip under any other key would
  // never be found, and nothing would report it.
  const slug = wikiSlugForRoute(path, tab, focus)
  // Assets shares its article with the galleries, but shows characters, places and items. Where a chapter is written or
  // read, nothing is laid out.
  const isOther = guide.id === 'studio-assets-list' || workGuideTexts(path) !== undefined
  // The exceptions win over the table: a path with work guide texts gets no tip even if its slug
  // is one of the keys, such as 'chapters'. The link to the article is still added.
  const tip = isOther ? undefined : wikiGuideTips.get(slug)
  // The order of the spreads decides. The link comes first, so a step that has its own primaryHref
  // or primaryLabel keeps it. The tip comes last, so its title and body replace those of the step.
  // Of three steps, only the one at index 2 gets it; for the others the spread of false adds
  // nothing, and neither does a missing tip. A guide without steps stays empty, tip or not.
  const steps = guide.steps.map((step, index) => ({
    primaryHref: `/studio/wiki/${slug}`,
    primaryLabel: text('Read the illustrated guide'),
    ...step,
    ...(index === guide.steps.length - 1 && tip),
  }))
  // The guide that was passed in and its steps stay unchanged, so the same object can be fitted to
  // another route later. The id and the other fields are carried over.
  return { ...guide, steps }
}
