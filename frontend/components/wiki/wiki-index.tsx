/*
 * Lays out the start page of the wiki: tutorials, the hierarchy schematic, a search, featured
 * articles and a card for each section. The tutorials are a table in this module, while the other
 * lists come from the catalogue, which gets the same visibility option at each call. Featured
 * articles and sections are localised here before they reach their cards; the search is given the
 * articles as the catalogue lists them.
 */
import { BookOpen, Star } from 'lucide-react'
import type { ReactNode } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import {
  featuredWikiArticles,
  listWikiArticles,
  listWikiSections,
  type WikiSection,
  wikiArticlesInSection,
} from '@/frontend/lib/wiki/wiki-catalogue'
import { localizeWikiArticle, localizeWikiSection } from '@/frontend/lib/wiki/wiki-texts'
import { CardLink } from './card-link'
import { ContentHierarchySchematic } from './content-hierarchy-graph'
import { accentGradient } from './section-marks'
import { WikiSearch } from './wiki-search'

/**
 * The texts are only wrapped here and pass through copy() at render, as the language is known only
 * inside a component. Each slug ends the address of its card and is also the key in the list, so
 * it has to name an article and may not occur twice.
 */
const wikiTutorialCards = [
  {
    slug: 'tutorial-manga',
    title: text('Make a manga'),
    path: text('Characters → panels → designed pages → PDF'),
  },
  {
    slug: 'tutorial-short-film',
    title: text('Create a short film'),
    path: text('Script → keyframes → clips → timeline → export'),
  },
  {
    slug: 'tutorial-room',
    title: text('Build a reusable room'),
    path: text('Layout → reviewed views → set → camera video'),
  },
  {
    slug: 'tutorial-ravo',
    title: text('Create with Ravo'),
    path: text('Context → proposal → quote → saved result'),
  },
]

/** How many articles of a section its card names. */
const namedArticles = 5

/** The home of the wiki. */
export function WikiIndex({ includeAdmin }: { includeAdmin: boolean }) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  // One object serves the search, the featured articles, the sections and the articles within
  // them, so that they agree on whether admin content is listed. A further call to the catalogue
  // should pass it too, or its list could differ from the others.
  const visible = { includeAdmin }
  // The onboarding targets take their names from a shared list. An attribute has to move along
  // with its block when the layout changes, or the name would mark the wrong part of the page.
  return (
    <div
      data-onboarding-target={onboardingTargets.wikiHome}
      className="mx-auto flex w-full max-w-5xl flex-col gap-10 pb-10"
    >
      <StudioPageHeader
        icon={BookOpen}
        title="Wiki"
        subtitle={copy('User-facing guides for every major Tembrel feature, workflow, and studio surface.')}
      />
      <section aria-label={copy('Start with a finished result')}>
        <SectionHead
          title={copy('What would you like to make?')}
          hint={copy('Follow one complete workflow, from the first idea to a reviewed output.')}
        />
        <ul className="grid gap-3 sm:grid-cols-2">
          {wikiTutorialCards.map(({ slug, title, path }) => (
            <li key={slug}>
              <CardLink slug={slug} title={copy(title)}>
                {copy(path)}
              </CardLink>
            </li>
          ))}
        </ul>
        <p className="mt-3 flex flex-wrap gap-x-5 gap-y-1 text-ui-13 text-ink-2">
          <Link href="/studio/wiki/guides-and-recovery" className="hover:text-ink hover:underline">
            {copy('Page guides and recovery')}
          </Link>
          <Link href="/studio/wiki/mac-studio" className="hover:text-ink hover:underline">
            {copy('Using Studio on Mac')}
          </Link>
        </p>
      </section>
      <section data-onboarding-target={onboardingTargets.wikiHierarchy}>
        <SectionHead
          title={copy('How Tembrel Fits Together')}
          hint={copy(
            'Start with a universe, build reusable world ingredients, then turn them into books, movies, chapters, and scenes.',
          )}
        />
        <ContentHierarchySchematic />
      </section>
      <div data-onboarding-target={onboardingTargets.wikiSearch}>
        <WikiSearch articles={listWikiArticles(visible)} resultLimit={10} showResultsWhenEmpty />
      </div>
      <section>
        <SectionHead title={copy('Featured')} icon={<Star aria-hidden className="size-4 text-ink-2" />} />
        <ul className="grid gap-3 sm:grid-cols-2 xl:grid-cols-3">
          {featuredWikiArticles({ ...visible, limit: 8 }).map((article) => {
            // Localising comes after the catalogue has chosen. The catalogue isn't told the
            // language, so the choice doesn't depend on the one set here.
            const { slug, title, description } = localizeWikiArticle(language, article)
            return (
              <li key={slug}>
                <CardLink slug={slug} title={title}>
                  {description}
                </CardLink>
              </li>
            )
          })}
        </ul>
      </section>
      <section data-onboarding-target={onboardingTargets.wikiSections}>
        <SectionHead title={copy('Sections')} />
        <ul className="grid gap-3 md:grid-cols-2">
          {listWikiSections(visible).map((section) => (
            <li key={section.id}>
              <SectionCard
                section={localizeWikiSection(language, section)}
                articles={wikiArticlesInSection(section.id, visible).map((article) =>
                  localizeWikiArticle(language, article),
                )}
              />
            </li>
          ))}
        </ul>
      </section>
    </div>
  )
}

/**
 * Both the hint and the icon may be missing: the hint's paragraph is then left out, and an
 * undefined icon renders as nothing. As a constant it may stand below WikiIndex, because it is
 * read only at render, after the whole module has run.
 */
const SectionHead = ({ title, hint, icon }: { title: string; hint?: string; icon?: ReactNode }) => (
  <div className="mb-4">
    <h2 className="flex items-center gap-2 text-ui-18">
      {icon}
      {title}
    </h2>
    {hint && <p className="mt-1 text-ui-13 text-pretty text-ink-2">{hint}</p>}
  </div>
)

interface SectionCardProps {
  /**
   * Expected in the reader's language already; the card shows its label and description as they
   * are.
   */
  section: WikiSection
  /**
   * Has to hold all the listed articles of the section and not just those to be named, since the
   * number left over is worked out from its length. The type asks for no more than a link needs,
   * so whole articles fit as well.
   */
  articles: readonly { slug: string; title: string }[]
}

/**
 * Names the first articles in the order given and sums up the others in a count. Of its texts,
 * only the word after that count is translated here.
 */
function SectionCard({ section: { label, description, accent }, articles }: SectionCardProps) {
  const copy = useStudioCopy()
  // Shared by the links and the count, so that both have the same height and rounding in one row.
  const chip = 'inline-flex h-7 items-center rounded-full px-3 text-ui-12'
  // Seven articles give 2, shown as “+2” after the five links. Three articles give -2, which is
  // why the check below asks for more than zero: a bare truth test would let -2 through, and would
  // print the 0 that five articles give.
  const hidden = articles.length - namedArticles
  return (
    <Card className="h-full p-4">
      <span
        aria-hidden
        className="mb-3 block h-1 w-16 rounded-full"
        style={{ background: accentGradient(accent) }}
      />
      <h3 className="text-ui-15 font-semibold">{label}</h3>
      <p className="mt-1 text-ui-13 text-pretty text-ink-2">{description}</p>
      <ul className="mt-3 flex flex-wrap gap-1.5">
        {articles.slice(0, namedArticles).map(({ slug, title }) => (
          <li key={slug}>
            <Link href={`/studio/wiki/${slug}`} className={`${chip} bg-ink/6 font-medium hover:bg-ink/12`}>
              {title}
            </Link>
          </li>
        ))}
        {hidden > 0 && (
          <li className={`${chip} text-ink-2`}>
            +{hidden} {copy('more')}
          </li>
        )}
      </ul>
    </Card>
  )
}
