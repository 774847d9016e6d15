import { text } from '@/frontend/lib/language/text'
import type { SetBuildScope } from './set-job'

/** The window event by which any page asks for a set. */
export const buildSetEventName = 'tembrel:build-set'

export interface BuildSetRequest {
  scope: SetBuildScope
  /** What the first picture of the set is to show. */
  prompt: string
  /** A picture of the universe with which the set can begin. */
  imageUrl: string
  /** Takes the address of the set. */
  resolve: (splatUrl: string) => void
  reject: (reason: Error) => void
  /** Set by whoever answers, while the event is dispatched. */
  accepted?: boolean
}

/** Opens the workspace in which a set is built, and waits for the one that the person chooses. */
export const requestBuildSet = (scope: SetBuildScope, prompt = '', imageUrl = ''): Promise<string> =>
  new Promise((resolve, reject) => {
    const request: BuildSetRequest = { scope, prompt, imageUrl, resolve, reject }
    window.dispatchEvent(new CustomEvent(buildSetEventName, { detail: request }))
    if (!request.accepted) reject(new Error(text('Open this workflow in Studio to build its set.')))
  })
