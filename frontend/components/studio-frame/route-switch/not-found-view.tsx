/*
 * Tells that an address leads nowhere and offers the way back to the studio. The texts are fixed
 * English, so lang says so to screen readers, whatever language the rest of the page is in.
 */
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Link } from '@/frontend/lib/navigation/navigation'

export function NotFoundView() {
  return (
    <section
      lang="en"
      data-guide-state="missing"
      className="mx-auto flex min-h-[60vh] max-w-md flex-col items-center justify-center px-4 py-8 text-center"
    >
      <h1 className="text-ui-18">404 - Page Not Found</h1>
      <p className="mt-2 text-ui-13 text-ink-2">The page you&apos;re looking for doesn&apos;t exist.</p>
      <Link
        href="/studio"
        className={studioButtonVariants({ variant: 'primary', size: 'lg', className: 'mt-6' })}
      >
        Return to Studio
      </Link>
    </section>
  )
}
