import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Link } from '@/frontend/lib/navigation/navigation'

export function NotFoundView() {
  return (
    <section
      lang="en"
      data-guide-state="missing"
      className="mx-auto flex max-w-md flex-col items-center px-6 py-[16vh] text-center"
    >
      <h1 className="text-ui-24">404 - Page Not Found</h1>
      <p className="mt-2 text-ui-15 text-ink-2">The page you&apos;re looking for doesn&apos;t exist.</p>
      <Link href="/studio" className={studioButtonVariants({ variant: 'primary', className: 'mt-6' })}>
        Return to Studio
      </Link>
    </section>
  )
}
