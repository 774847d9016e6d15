import { useEffect, useState, type ComponentType } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { WaitingText } from './waiting-text'

/** Imports a module that exports a screen of this name. */
export type LoadModule<Name extends string, Props extends object> = () => Promise<
  Record<Name, ComponentType<Props>>
>

/**
 * A screen whose module is fetched when it first shows. React's own `lazy` would hold each new screen
 * back for 300 ms once the waiting text was up, and never fetch a module again that failed to load. What opens
 * over a page waits without a text; `waiting` may also be a component in the shape of the screen.
 */
export function lazyScreen<Name extends string, Props extends object>(
  load: LoadModule<Name, Props>,
  name: Name,
  waiting: string | ComponentType<Props> = text('Opening page…'),
): ComponentType<Props> {
  let loaded: ComponentType<Props> | undefined

  return function LazyScreen(props: Props) {
    const copy = useStudioCopy()
    const [Screen, setScreen] = useState(() => loaded)
    const [failure, setFailure] = useState<{ error: unknown }>()

    useEffect(() => {
      const showScreen = async () => {
        try {
          loaded ??= (await load())[name]
          setScreen(() => loaded)
        } catch (error) {
          setFailure({ error })
        }
      }
      void showScreen()
    }, [])

    if (failure) throw failure.error
    if (Screen) return <Screen {...props} />
    if (typeof waiting === 'string') return waiting && <WaitingText>{copy(waiting)}</WaitingText>
    const Waiting = waiting
    return <Waiting {...props} />
  }
}
