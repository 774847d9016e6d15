/*
 * Keeps which inbox item is being dealt with, and how, in one state, so at most one action is open
 * at a time. Opening, details, transfer and removal only record the choice for the caller to show;
 * a download starts at once and leaves the choice alone.
 */
import { useMemo, useState } from 'react'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { assetFileName } from '@/frontend/lib/media/asset-file-name'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import type { InboxItemActions } from './inbox-item-card'

/** The item with which something is being done, and what. */
export interface ChosenInboxItem {
  asset: MediaAsset
  action: 'open' | 'details' | 'transfer' | 'remove'
}

export function useInboxItemActions() {
  const [chosen, setChosen] = useState<ChosenInboxItem>()
  const { downloadFile } = useMediaDownload()
  // setChosen is stable, so the handlers keep their identity until downloadFile changes.
  const actions = useMemo<InboxItemActions>(() => {
    const choose = (action: ChosenInboxItem['action']) => (asset: MediaAsset) => setChosen({ asset, action })
    return {
      onOpen: choose('open'),
      onDetails: choose('details'),
      onTransfer: choose('transfer'),
      onRemove: choose('remove'),
      onDownload: (asset) => void downloadFile(asset.canonical_url, assetFileName('inbox', asset)),
    }
  }, [downloadFile])
  return { chosen, setChosen, actions }
}
