import { useEffect, useEffectEvent, useRef } from 'react'
import type { RenderReadiness } from '@/frontend/lib/films/compositions/composition'
import { useCheckCompositionMedia } from '@/frontend/lib/films/compositions/use-composition'

interface MediaCheckOptions {
  universeId: string
  projectId: string
  compositionId: string
  render?: RenderReadiness | null
  /** Whether it may begin by itself. */
  isActive: boolean
}

export type MediaCheck = ReturnType<typeof useMediaCheck>

/** Has files measured whose length nobody knows: by itself, once for the same files, and whenever somebody asks. */
export function useMediaCheck({ universeId, projectId, compositionId, render, isActive }: MediaCheckOptions) {
  const { mutate, isPending, error, data } = useCheckCompositionMedia(universeId, projectId)
  const unknown = render?.blockers.filter(({ code }) => code === 'source_duration_unknown') ?? []
  const files = unknown
    .map((finding) => JSON.stringify(finding))
    .sort()
    .join('|')
  const checked = useRef(new Set<string>())
  const check = () => mutate(compositionId)
  const checkOnce = useEffectEvent(() => {
    if (checked.current.has(files)) return
    checked.current.add(files)
    check()
  })
  useEffect(() => {
    if (isActive && files) checkOnce()
  }, [isActive, files])
  return { isNeeded: files !== '', check, isPending, error, hasUnread: (data?.pending.length ?? 0) > 0 }
}
