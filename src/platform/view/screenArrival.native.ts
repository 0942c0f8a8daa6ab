import { useNavigation, type ParamListBase } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useEffectEvent } from 'react';

/** Calls back each time the calling stack screen has slid into place: when it opens, and when the user returns. */
export function useScreenArrival(onArrival: () => void): void {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const arrive = useEffectEvent(onArrival);
  useEffect(() => navigation.addListener('transitionEnd', ({ data }) => data.closing || arrive()), [navigation]);
}
