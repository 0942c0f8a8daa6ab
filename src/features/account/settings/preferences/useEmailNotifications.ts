import { useEffect, useState } from 'react';
import { api } from '@/service/api';
import { readProfile } from '@/service/queries/profile';

/** The profile's e-mail switch. It can't be used until the profile has said how it stands. */
export function useEmailNotifications() {
  const [isOn, setIsOn] = useState<boolean>();

  useEffect(() => {
    readProfile().then(
      ({ emailOptOut }) => setIsOn(!emailOptOut),
      (error) => console.error('ERROR - Failed to fetch preferences:', error),
    );
  }, []);

  function toggle(on: boolean) {
    setIsOn(on);
    api.users.updateEmailPreferences({ unsubscribe: !on }).catch((error) => {
      console.error('ERROR - Failed to update email preferences:', error);
      setIsOn(!on);
    });
  }

  return { isOn: isOn ?? true, isKnown: isOn !== undefined, toggle };
}
