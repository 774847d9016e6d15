/*
 * Shows its children as a status line, which screen readers announce politely.
 */
import type { ReactNode } from 'react'
import './desktop-start.css'

export function WaitingText({ children }: { children: ReactNode }) {
  return (
    <p role="status" className="desktop-start">
      {children}
    </p>
  )
}
