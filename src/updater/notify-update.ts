import type { UpdateState } from './configure-updates'

interface UpdateDialogs {
  tell(notice: { title: string; message: string }): Promise<void>
  ask(question: {
    title: string
    message: string
    detail: string
    accept: string
    cancel: string
    cancelsByDefault: boolean
    isWarning?: boolean
  }): Promise<boolean>
}

interface NoticeOptions {
  dialogs: UpdateDialogs
  hasWindow: () => boolean
  /** False when some of what the person has made couldn't be saved. */
  saveWork: () => Promise<boolean>
  /** Ends the Studio and starts its next version. */
  restart: () => void
}

const title = 'Tembrel Studio'

/** Tells the person what became of an update. Says nothing without a window, or while the question is open. */
export function updateNotices({ dialogs, hasWindow, saveWork, restart }: NoticeOptions) {
  let isAsking = false

  const wantsRestart = () =>
    dialogs.ask({
      title,
      message: 'A Tembrel update is ready',
      detail: 'Save your work before restarting.',
      accept: 'Restart and update',
      cancel: 'Later',
      cancelsByDefault: true,
    })

  const acceptsLoss = () =>
    dialogs.ask({
      title,
      message: 'Some of your work isn’t saved yet',
      detail: 'Restarting now would lose it.',
      accept: 'Restart anyway',
      cancel: 'Keep working',
      cancelsByDefault: true,
      isWarning: true,
    })

  async function askForRestart() {
    isAsking = true
    try {
      if ((await wantsRestart()) && ((await saveWork()) || (await acceptsLoss()))) restart()
    } finally {
      isAsking = false
    }
  }

  return async function notifyUpdate(state: UpdateState): Promise<void> {
    if (isAsking || !hasWindow()) return
    if (state === 'ready') await askForRestart()
    else if (state === 'current') await dialogs.tell({ title, message: 'Tembrel is up to date.' })
    else await dialogs.tell({ title, message: 'Tembrel couldn’t check for updates.' })
  }
}
