import { Toast } from '@base-ui/react/toast'
import { CircleAlert, CircleCheck, Info, LoaderCircle, TriangleAlert, X, type LucideIcon } from 'lucide-react'
import type { AriaAttributes, AriaRole, ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

export type ToastTone = 'info' | 'success' | 'error' | 'warning' | 'loading'

const tones: Record<ToastTone, { Icon: LucideIcon; tile: string; urgent: boolean }> = {
  info: { Icon: Info, tile: 'bg-ink/8 text-ink-2', urgent: false },
  success: { Icon: CircleCheck, tile: 'bg-entity-place/12 text-entity-place', urgent: false },
  error: { Icon: CircleAlert, tile: 'bg-fault/12 text-fault', urgent: true },
  warning: { Icon: TriangleAlert, tile: 'bg-attention/12 text-attention', urgent: true },
  loading: { Icon: LoaderCircle, tile: 'bg-ink/8 text-ink-2', urgent: false },
}

export function ToastItem({
  tone,
  children,
  onDismiss,
  action,
  icon,
  announce,
}: {
  tone: ToastTone
  children: ReactNode
  onDismiss: () => void
  action?: ReactNode
  icon?: ReactNode
  announce?: { role?: AriaRole; 'aria-live'?: AriaAttributes['aria-live'] }
}) {
  const copy = useStudioCopy()
  const { Icon, tile, urgent } = tones[tone]
  return (
    <div
      role={urgent ? 'alert' : 'status'}
      aria-live={urgent ? 'assertive' : 'polite'}
      {...announce}
      className="flex w-max max-w-[min(440px,calc(100vw-2rem))] items-start gap-3 rounded-surface border border-hairline bg-popover p-3 text-ui-13 text-ink shadow-floating"
    >
      <span className={cn('grid size-7 shrink-0 place-items-center rounded-full', tile)}>
        {icon ?? (
          <Icon
            className={cn('size-4', tone === 'loading' && 'animate-spin motion-reduce:animate-none')}
            aria-hidden
          />
        )}
      </span>
      <div className="min-w-0 flex-1 py-[5px] wrap-anywhere">
        {children}
        {action && <div className="mt-2.5">{action}</div>}
      </div>
      <button
        type="button"
        aria-label={copy('Dismiss notification')}
        onClick={onDismiss}
        className="grid size-7 shrink-0 place-items-center rounded-full text-ink-2 transition-colors duration-150 hover:bg-ink/7 hover:text-ink motion-reduce:transition-none"
      >
        <X className="size-3.5" aria-hidden />
      </button>
    </div>
  )
}

const toasts = Toast.createToastManager<{ tone: ToastTone }>()

interface ToastOptions {
  /** The id of a toast that this one replaces, or the id to give to it. */
  id?: string
  /** In milliseconds, for what takes longer to read. */
  shownFor?: number
}

/** One confirmation takes the place of another. What went wrong stays beside other news, but is told once. */
function idOfKind(tone: ToastTone, message: ReactNode) {
  if (tone === 'info' || tone === 'success') return tone
  return typeof message === 'string' && tone !== 'loading' ? `${tone}: ${message}` : undefined
}

function show(
  tone: ToastTone,
  message: ReactNode,
  { id = idOfKind(tone, message), shownFor }: ToastOptions = {},
) {
  // An error stays until it has been read; work in progress, until its outcome replaces it.
  const timeout = { info: 4000, success: 4000, warning: 8000, error: 8000, loading: 0 }[tone]
  return toasts.add({ id, description: message, data: { tone }, timeout: shownFor ?? timeout })
}

/** `toast(message)` tells something that neither succeeded nor failed. */
export const toast = Object.assign(
  (message: ReactNode, options?: ToastOptions) => show('info', message, options),
  {
    success: (message: ReactNode, options?: ToastOptions) => show('success', message, options),
    warning: (message: ReactNode, options?: ToastOptions) => show('warning', message, options),
    error: (message: ReactNode, options?: ToastOptions) => show('error', message, options),
    loading: (message: ReactNode, options?: ToastOptions) => show('loading', message, options),
  },
)

const motion =
  'absolute inset-x-0 top-0 mx-auto w-max ' +
  'translate-y-[calc(var(--toast-offset-y)+var(--toast-index)*8px)] ' +
  'transition-[translate,opacity] duration-200 ease-out motion-reduce:transition-none ' +
  'data-starting-style:-translate-y-3 data-starting-style:opacity-0 ' +
  'data-ending-style:opacity-0 data-limited:pointer-events-none data-limited:opacity-0'

function ShownToasts() {
  const { toasts: shown, close } = Toast.useToastManager<{ tone: ToastTone }>()
  return shown.map((item) => (
    // The row announces itself; as a dialog of its own it would be read twice.
    <Toast.Root
      key={item.id}
      toast={item}
      role="presentation"
      tabIndex={-1}
      swipeDirection="up"
      className={cn('pointer-events-auto', motion)}
    >
      <ToastItem tone={item.data?.tone ?? 'success'} onDismiss={() => close(item.id)}>
        {item.description}
      </ToastItem>
    </Toast.Root>
  ))
}

/** Shows what the `toast` functions say, above everything: for a moment they cover the header, never the page. */
export function ToastHost() {
  const copy = useStudioCopy()
  return (
    <Toast.Provider toastManager={toasts}>
      <Toast.Portal>
        <Toast.Viewport
          aria-label={copy('Notifications')}
          aria-live="off"
          className="pointer-events-none fixed inset-x-0 top-1 z-705 outline-none"
        >
          <ShownToasts />
        </Toast.Viewport>
      </Toast.Portal>
    </Toast.Provider>
  )
}
