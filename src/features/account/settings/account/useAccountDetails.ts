import { useState } from 'react';
import { useOneAtATime } from '@/core/useOneAtATime';
import { useAuth } from '@/features/account/session/useAuth';
import { loadLinkedAccounts } from '@/features/account/settings/account/accountRequests';
import type { LinkedAccount } from '@/features/account/settings/account/accountRules';
import { uploadProfilePhoto } from '@/features/account/settings/account/profilePhoto';
import { createRequestGuard } from '@/features/account/settings/account/requestGuard';
import { api } from '@/service/api';
import { readProfile } from '@/service/queries/profile';
import { useScreenFocusEffect } from '@/ui/focus/useScreenFocusEffect';

/** What the account screen shows, read anew whenever it comes into focus or another user takes over. */
export function useAccountDetails() {
  const { user, profilePhoto, setProfilePhoto, setUsername } = useAuth();
  const [guard] = useState(createRequestGuard);
  const [loaded, setLoaded] = useState({ name: '', email: '' });
  const [linkedAccounts, setLinkedAccounts] = useState<LinkedAccount[] | null>(null);
  const [areFieldsLoaded, setAreFieldsLoaded] = useState(false);
  // Once the service has named the photo, or the lack of one, the session's no longer stands in.
  const [isPhotoKnown, setIsPhotoKnown] = useState(false);

  const userId = user?.id;
  const name = loaded.name || user?.name || '';
  const email = loaded.email || user?.email || '';

  async function load() {
    const isCurrent = guard.begin();
    if (!isCurrent()) return;
    const [profile, accounts] = await Promise.allSettled([readProfile(), loadLinkedAccounts()]);
    if (!isCurrent()) return;

    setLinkedAccounts(accounts.status === 'fulfilled' ? accounts.value : null);
    setAreFieldsLoaded(true);
    if (profile.status === 'rejected') return console.error('ERROR - fetching user data:', profile.reason);

    setLoaded({ name: profile.value.name, email: profile.value.email });
    setProfilePhoto(profile.value.profilePicture || null);
    setIsPhotoKnown(true);
  }

  useScreenFocusEffect(() => {
    if (!userId) return;
    guard.open();
    void load();
    return () => guard.close();
  });

  const refresh = useOneAtATime(load);

  async function saveName(newName: string) {
    if (newName === name) return;
    await api.users.update({ name: newName });
    setLoaded((before) => ({ ...before, name: newName }));
    setUsername(newName);
  }

  /** Supersedes a load under way, whose answer would bring the old photo back. */
  async function commitPhoto(picture: { uri: string }) {
    const isCurrent = guard.begin();
    const { profilePicture } = await uploadProfilePhoto(picture);
    if (!isCurrent()) return;
    setProfilePhoto(profilePicture || picture.uri);
    setIsPhotoKnown(true);
  }

  return {
    name,
    email,
    photo: (isPhotoKnown ? profilePhoto : profilePhoto || user?.photoUrl) ?? null,
    areFieldsLoaded,
    linkedAccounts,
    refresh,
    refreshLinkedAccounts: async () => setLinkedAccounts(await loadLinkedAccounts()),
    saveName,
    commitPhoto,
  };
}
