/*
 * Looks up the catalogue's sections and articles under one admin flag and hands both lists to the
 * wiki shell, which draws them around the page content.
 */
import { type ReactNode, useMemo } from 'react'
import { listWikiArticles, listWikiSections } from '@/frontend/lib/wiki/wiki-catalogue'
import { WikiShell } from './wiki-shell'

interface WikiRouteFrameProps {
  /** Whether the person sees what is for administrators. */
  includeAdmin: boolean
  children: ReactNode
}

export function WikiRouteFrame({ includeAdmin, children }: WikiRouteFrameProps) {
  // Keeps the same two arrays until the flag changes, so the shell's own memo, which depends on
  // them, holds across redraws.
  const lists = useMemo(
    () => ({ sections: listWikiSections({ includeAdmin }), articles: listWikiArticles({ includeAdmin }) }),
    [includeAdmin],
  )
  return <WikiShell {...lists}>{children}</WikiShell>
}
