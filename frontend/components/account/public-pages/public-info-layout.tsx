/*
 * Draws the common frame of the public pages: a header with navigation, an introduction, a table
 * of contents beside the article, and a footer. A page passes its texts and one array of sections;
 * the contents list and the article both walk that array, so they agree in order and anchors. One
 * list of links feeds the header and the footer and also defines which page keys are allowed.
 */
import { useState, type ReactNode } from 'react'
import { BrandLockup } from '@/frontend/components/ui/brand-lockup'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { ThemeToggle } from '@/frontend/components/ui/theme-toggle'
import { Link } from '@/frontend/lib/navigation/navigation'

/**
 * The `as const` keeps the keys as literal types, from which the type of `current` is derived. An
 * entry added here appears in header and footer and becomes a valid page key.
 */
const publicInfoLinks = [
  { key: 'support', label: 'Support', href: '/support' },
  { key: 'terms', label: 'Terms', href: '/terms' },
  { key: 'privacy', label: 'Privacy', href: '/privacy' },
] as const

export interface PublicInfoSection {
  /** The section's anchor. */
  id: string
  /** Its name under "On this page". */
  label: string
  /** Where the heading says more than the label. */
  heading?: string
  /**
   * Placed directly below the section's h2. Bare h3, p, ul and li elements need no classes, since
   * the section styles or spaces them.
   */
  content: ReactNode
}

interface PublicInfoLayoutProps {
  current: (typeof publicInfoLinks)[number]['key']
  eyebrow: string
  title: string
  description: string
  /**
   * Shown as given after "Last updated"; without it the line is left out.
   */
  updated?: string
  /**
   * Ids serve as React keys and as anchors, so they must be unique within a page.
   */
  sections: PublicInfoSection[]
}

/**
 * The frame of the pages that anyone may read. They are written in English only. Narrow layouts begin at 620 and
 * 850 px: `max-[621px]` ends below its number.
 */
export function PublicInfoLayout(page: PublicInfoLayoutProps) {
  // sectionClasses is declared further down, which works because it is read during rendering,
  // after the whole module has run.
  return (
    <div lang="en" className="min-h-dvh bg-page text-ink">
      <PageHeader current={page.current} />
      <main id="main-content" className="mx-auto max-w-[1000px] px-6">
        <header className="max-w-[640px] pt-12 pb-14 max-[621px]:pt-8 max-[621px]:pb-10">
          <Link href="/" className="text-ui-13 text-ink-2 transition-colors hover:text-ink">
            ← Back to Tembrel
          </Link>
          <p className="mt-10 flex items-center gap-2 text-ui-13 font-medium text-ravo">
            <span className="size-1.5 rounded-full bg-current" />
            {page.eyebrow}
          </p>
          <h1 className="mt-2 text-ui-32">{page.title}</h1>
          <p className="mt-4 text-ui-18 text-pretty text-ink-2">{page.description}</p>
          {page.updated && <p className="mt-6 text-ui-13 text-ink-2">Last updated {page.updated}</p>}
        </header>
        <div className="flex gap-16 border-t border-hairline pt-10 max-[851px]:flex-col max-[851px]:gap-8">
          <Contents sections={page.sections} />
          <article className="max-w-[640px] min-w-0 flex-1 space-y-12">
            {page.sections.map((section) => (
              <section key={section.id} id={section.id} className={sectionClasses}>
                <h2>{section.heading ?? section.label}</h2>
                {section.content}
              </section>
            ))}
          </article>
        </div>
      </main>
      <PageFooter />
    </div>
  )
}

/**
 * The `[&_h2]` style of selector reaches into the content, so pages can write plain elements. The
 * scroll margin leaves a gap above a section after a jump to its anchor. Tailwind finds classes by
 * scanning the source, so keep each one written out in full.
 */
const sectionClasses = [
  'scroll-mt-8 space-y-3 text-ui-15 leading-[1.65] text-pretty text-ink/85',
  '[&_h2]:text-ui-18 [&_h2]:text-ink [&_h3]:pt-3 [&_h3]:text-ui-15 [&_h3]:text-ink',
  '[&_ul]:list-disc [&_ul]:space-y-1.5 [&_ul]:pl-5 [&_li]:marker:text-ink-2',
].join(' ')

/**
 * For links to other pages aria-current is undefined, which leaves the attribute off; its presence
 * also switches on the bold style. Narrow screens hide this navigation, while the footer keeps the
 * same links at every width.
 */
function PageHeader({ current }: Pick<PublicInfoLayoutProps, 'current'>) {
  return (
    <header className="mx-auto flex max-w-[1000px] items-center gap-6 px-6 py-5">
      <Link href="/" aria-label="Tembrel home" className="group mr-auto">
        <BrandLockup size="lg" tagline="Create Worlds." />
      </Link>
      <nav aria-label="Information pages" className="flex gap-5 text-ui-13 max-[621px]:hidden">
        {publicInfoLinks.map(({ key, label, href }) => (
          <Link
            key={key}
            href={href}
            aria-current={key === current ? 'page' : undefined}
            className="text-ink-2 transition-colors hover:text-ink aria-[current=page]:font-semibold aria-[current=page]:text-ink"
          >
            {label}
          </Link>
        ))}
      </nav>
      <ThemeToggle />
      <Link href="/studio" className={studioButtonVariants({ variant: 'primary', size: 'sm' })}>
        Open studio
      </Link>
    </header>
  )
}

/**
 * At 851 px and wider the list sticks beside the article; at 850 px it becomes a wrapping row
 * above it. It needs self-start: stretched to the article's height, it would have no room to
 * stick. Plain anchors leave the jump to the browser.
 */
function Contents({ sections }: Pick<PublicInfoLayoutProps, 'sections'>) {
  return (
    <nav
      aria-labelledby="contents-title"
      className="w-[200px] shrink-0 self-start text-ui-13 min-[851px]:sticky min-[851px]:top-8 max-[851px]:w-full"
    >
      <p id="contents-title" className="font-semibold">
        On this page
      </p>
      <ul className="mt-3 flex flex-col gap-x-5 gap-y-2 max-[851px]:flex-row max-[851px]:flex-wrap">
        {sections.map(({ id, label }) => (
          <li key={id}>
            <a href={`#${id}`} className="text-ink-2 transition-colors hover:text-ink">
              {label}
            </a>
          </li>
        ))}
      </ul>
    </nav>
  )
}

function PageFooter() {
  // Read once when the footer mounts, so later renders keep the same year until it mounts again.
  const [year] = useState(() => new Date().getFullYear())
  return (
    <footer className="mx-auto mt-20 flex max-w-[1000px] flex-wrap items-center gap-x-6 gap-y-2 px-6 pb-10 text-ui-13 text-ink-2">
      <p className="mr-auto">© {year} Tembrel</p>
      {publicInfoLinks.map(({ key, label, href }) => (
        <Link key={key} href={href} className="transition-colors hover:text-ink">
          {label}
        </Link>
      ))}
    </footer>
  )
}
