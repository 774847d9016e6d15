/*
 * Lays out dialogs, modal shells and sheets, most of them wrapped in an Opener that owns the open
 * flag and passes it down with a closing callback. Surfaces are put inside one another on purpose:
 * a confirmation or nested dialog opened from within another surface has its own Opener, so
 * closing the inner one leaves the outer flag untouched. The docked sheet is the exception, with
 * its flag held by the page component itself.
 */
import { Crop } from 'lucide-react'
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { Input } from '@/frontend/components/ui/input'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import { wait } from '@/frontend/lib/values/wait'
import { GenreSelect } from './fields'
import { Opener } from './opener'
import { Section } from './section'

/**
 * Pairs a button with a confirmation whose async handler reports the outcome as a boolean. With
 * fails set, the same flow ends in false and a message, so both endings can be tried from the same
 * component.
 */
function Delete({ name = 'Delete', fails = false }) {
  // Stays empty unless fails is set, because the success path returns before the message is
  // written.
  const [problem, setProblem] = useState('')
  return (
    <Opener name={name}>
      {(open, close) => (
        <ConfirmationModal
          isOpen={open}
          onClose={close}
          onConfirm={async () => {
            // Keeps the handler's promise pending before either outcome, which leaves time for a
            // pending state such as the one confirmingText is worded for.
            await wait(800)
            // True stands for a finished deletion. This handler never calls close itself, so
            // closing after success is left to the modal.
            if (!fails) return true
            // Set before the promise resolves to false, so the message is already on its way to
            // errorMessage when the modal learns of the failure.
            setProblem('The universe is in use by a production run.')
            return false
          }}
          title="Delete Halcyon Drift?"
          description="The universe and everything in it will be gone for everyone who works on it."
          consequences={['12 characters and 4 places', 'Drei Drehbuchfassungen samt Anmerkungen', '2 movies']}
          confirmPhrase="DELETE"
          errorMessage={problem}
          confirmText="Delete universe"
          confirmingText="Deleting…"
        />
      )}
    </Opener>
  )
}

/**
 * Shared body for both modal shells. It takes the remaining height and scrolls within itself, and
 * it holds a select and a confirmation so that further layers can be opened from inside a shell.
 */
function ShellContent() {
  return (
    <div className="flex flex-1 flex-col gap-4 overflow-y-auto p-5">
      <Input aria-label="Title" defaultValue="Wide shot" />
      <GenreSelect />
      <Delete />
    </div>
  )
}

export function Overlays() {
  // Lives here rather than in an Opener because the toggle button and the docked sheet sit in
  // different parts of the tree: the button under Sheets, the sheet in the bordered box below.
  // Both the button and the sheet's onClose write this flag.
  const [docked, setDocked] = useState(false)
  // Each mapped size or side gets its own Opener, and so its own flag; opening the small dialog
  // does not open the large one. The floating and docked sheets share a relative, fixed-height box
  // with hidden overflow, so they can be seen beside page content. The empty block at the end is
  // 120% of the viewport height, which makes the page long enough to scroll behind an open
  // surface.
  return (
    <>
      <Section title="Dialogs">
        {(['sm', 'md', 'lg', 'wide'] as const).map((size) => (
          <Opener key={size} name={`Dialog ${size}`}>
            {(open, close) => (
              <WorkspaceDialog open={open} onClose={close} size={size} title="New collection">
                <Input aria-label="Name" placeholder="Name" />
                <GenreSelect />
                <div className="flex justify-end gap-2">
                  <Opener name="Nested">
                    {(nestedOpen, closeNested) => (
                      <WorkspaceDialog
                        nested
                        size="sm"
                        open={nestedOpen}
                        onClose={closeNested}
                        title="Nested"
                      >
                        <StudioButton onClick={closeNested}>Close nested</StudioButton>
                      </WorkspaceDialog>
                    )}
                  </Opener>
                  <Delete />
                  <StudioButton variant="primary" onClick={close}>
                    Create
                  </StudioButton>
                </div>
              </WorkspaceDialog>
            )}
          </Opener>
        ))}
        <Opener name="Bottom dialog">
          {(open, close) => (
            <WorkspaceDialog open={open} onClose={close} presentation="bottom" hideTitle title="Sequence">
              <div className="p-6">
                <StudioButton onClick={close}>Done</StudioButton>
              </div>
            </WorkspaceDialog>
          )}
        </Opener>
        <Delete name="Confirmation" />
        <Delete name="Failing confirmation" fails />
      </Section>
      <Section title="Shells">
        <Opener name="Sheet shell">
          {(open, close) => (
            <StudioModalShell
              isOpen={open}
              onClose={close}
              title="Crop image"
              eyebrow="Image editor"
              icon={<Crop aria-hidden />}
              footer={
                <StudioModalFooter>
                  <StudioButton variant="ghost" onClick={close}>
                    Cancel
                  </StudioButton>
                  <StudioButton variant="primary">Save</StudioButton>
                </StudioModalFooter>
              }
            >
              <ShellContent />
            </StudioModalShell>
          )}
        </Opener>
        <Opener name="Dialog shell">
          {(open, close) => (
            <StudioModalShell
              isOpen={open}
              onClose={close}
              layout="dialog"
              title="Save media"
              panelZClass="z-645"
              backdropZClass="z-645"
            >
              <ShellContent />
            </StudioModalShell>
          )}
        </Opener>
      </Section>
      <Section title="Sheets">
        {(['right', 'left'] as const).map((side) => (
          <Opener key={side} name={`Modal sheet ${side}`}>
            {(open, close) => (
              <WorkspaceSheet
                open={open}
                onClose={close}
                side={side}
                modal
                title="Details"
                footer={<StudioButton variant="primary">Save</StudioButton>}
              >
                <div className="flex flex-col gap-4">
                  <Input aria-label="Name" />
                  <GenreSelect />
                  <Delete />
                </div>
              </WorkspaceSheet>
            )}
          </Opener>
        ))}
        <StudioButton pressed={docked} onClick={() => setDocked(!docked)}>
          Docked sheet
        </StudioButton>
      </Section>
      <div className="relative flex h-72 overflow-hidden rounded-surface border border-hairline">
        <div className="flex flex-1 items-start p-4">
          <Opener name="Floating sheet">
            {(open, close) => (
              <WorkspaceSheet
                open={open}
                onClose={close}
                width={280}
                title="Sehr lange Überschrift der Einzelheiten"
              >
                The page beside it stays usable.
              </WorkspaceSheet>
            )}
          </Opener>
        </div>
        <WorkspaceSheet docked open={docked} onClose={() => setDocked(false)} width={240} title="Docked">
          The page lays out around it.
        </WorkspaceSheet>
      </div>
      <div className="h-[120vh]" />
    </>
  )
}
