import { saveChatModel } from './chat-models'
import type { ChatStore, RavoChatState } from './chat-state'
import { keepUnsentMessage } from './unsent-messages'

/** What a person does around the field for a message: its text, its pictures, and what lies beside the chat. */
export function createComposerActions({ getState, setState }: ChatStore) {
  const focus = () => setState(({ focusRequests }) => ({ focusRequests: focusRequests + 1 }))

  function write(draft: string) {
    setState({ draft })
    keepUnsentMessage(getState().conversationId, draft)
  }

  /** Has the composer show another text than the one that is written there. */
  function replaceDraft(draft: string) {
    write(draft)
    setState(({ filled }) => ({ filled: filled + 1 }))
  }

  /** Puts a text into the composer, where the person goes on with it. */
  function fill(draft: string) {
    setState({ panel: undefined })
    replaceDraft(draft)
    focus()
  }

  return {
    focus,
    write,
    replaceDraft,
    fill,
    chooseModel(model: string) {
      saveChatModel(model)
      setState({ model })
      focus()
    },
    addPicture: (url: string) =>
      setState(({ pictures }) => ({ pictures: pictures.includes(url) ? pictures : [...pictures, url] })),
    dropPictures: () => setState({ pictures: [] }),
    removePicture: (url: string) =>
      setState(({ pictures }) => ({ pictures: pictures.filter((one) => one !== url) })),
    show: (panel: RavoChatState['panel']) => setState({ panel }),
    toggle: (panel: RavoChatState['panel']) =>
      setState((state) => ({ panel: state.panel === panel ? undefined : panel })),
  }
}
