import type { ReactNode } from 'react'
import { RouteErrorBoundary } from '@/frontend/components/studio-frame/route-switch/route-error-boundary'
import { usePathname } from '@/frontend/lib/navigation/navigation'

/** A part of the frame that fails leaves its place empty until the next page; everything else stays. */
export function FramePart({ children }: { children: ReactNode }) {
  return (
    <RouteErrorBoundary location={usePathname()} View={Nothing}>
      {children}
    </RouteErrorBoundary>
  )
}

const Nothing = () => null
