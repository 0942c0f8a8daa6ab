import { useNavigationState, useRoute } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef, useState, type ComponentRef, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { removeRootRoute } from '@/core/navigation/removeRootRoute';
import { useFocusTrap } from '@/platform/input/focusTrap';
import { useKeyboard } from '@/platform/input/keyboard';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { nameAfterHeading, slideIn, slideOut, watchPullDown } from '@/platform/view/sheetPanel.web';
import { Backdrop } from '@/ui/controls/Backdrop';
import { css } from '@/ui/layout/css';
import { RootPortal } from '@/ui/portal/RootPortal';
import { AndroidSheetInsets } from '@/ui/sheets/AndroidSheetInsets';
import type { SheetFrameProps } from '@/ui/sheets/SheetFrame.types';
import { isSheetRoute } from '@/ui/sheets/sheetRoutes';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MAX_CONTENT_WIDTH, MAX_PAGE_WIDTH, RADIUS, SPACE } from '@/ui/theme/tokens';

type ViewRef = ComponentRef<typeof View>;
const element = (ref: RefObject<unknown>) => ref.current as HTMLElement;

/**
 * A browser's stand-in for the phone's sheets. It is drawn in a place of the root portal, so that it also covers an
 * open side panel, while its content stays in the route's own tree with every provider.
 */
export function SheetFrame(props: SheetFrameProps) {
  const { key } = useRoute();
  const [place, setPlace] = useState<unknown>(null);
  return (
    <>
      <RootPortal id={key}>
        <View ref={setPlace} pointerEvents="box-none" style={StyleSheet.absoluteFill} />
      </RootPortal>
      {place instanceof HTMLElement && createPortal(<SheetLayer routeKey={key} {...props} />, place)}
    </>
  );
}

function SheetLayer({
  routeKey,
  detents = 'fitToContents',
  surface = 'glass',
  presentation = 'formSheet',
  locked,
  children,
}: SheetFrameProps & { routeKey: string }) {
  const styles = useStyles();
  const { height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboard();
  const isShown = useNavigationState(({ routes }) =>
    routes.slice(routes.findIndex(({ key }) => key === routeKey)).every(({ name }) => isSheetRoute(name)),
  );

  function dismiss() {
    if (!locked) removeRootRoute(routeKey);
  }

  const trapRef = useFocusTrap(isShown);
  useBackHandler(isShown, dismiss);

  const layer = useRef<ViewRef>(null);
  const backdrop = useRef<ViewRef>(null);
  const panel = useRef<ViewRef>(null);
  const grabber = useRef<ViewRef>(null);
  const isLocked = useEffectEvent(() => locked);
  const handlePulledDown = useEffectEvent(dismiss);
  useLayoutEffect(() => {
    const sheet = {
      layer: element(layer),
      backdrop: element(backdrop),
      panel: element(panel),
      grabber: element(grabber),
    };
    trapRef(sheet.layer);
    const stopNaming = nameAfterHeading(sheet);
    const stopWatching = watchPullDown(sheet, { isLocked: () => isLocked(), onDismiss: () => handlePulledDown() });
    slideIn(sheet);
    return () => {
      stopNaming();
      stopWatching();
      slideOut(sheet);
    };
  }, [trapRef]);

  const isPage = presentation === 'pageSheet';
  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      style={[styles.layer, { paddingTop: insets.top + SPACE.xxl }, !isShown && styles.hidden]}
    >
      <Backdrop ref={backdrop} onPress={dismiss} style={styles.backdrop} />
      <View
        ref={panel}
        style={[
          styles.panel,
          (isPage || surface === 'solid') && styles.solid,
          detents !== 'fitToContents' && { height: Math.max(...detents) * height },
          isPage && styles.page,
          // A page sheet's content makes room for the keyboard itself, as on a phone.
          !isPage && { paddingBottom: keyboard.height },
        ]}
      >
        <View style={styles.content}>
          <AndroidSheetInsets>{children}</AndroidSheetInsets>
        </View>
        <View ref={grabber} testID="sheet.grabber" style={styles.grabber}>
          <View style={styles.grabberBar} />
        </View>
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  layer: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'flex-end',
    // Unlike "hidden", this can't be scrolled by a field that takes the focus while the panel is still below.
    ...css({ overflow: 'clip' }),
  },
  hidden: { display: 'none' },
  backdrop: { backgroundColor: colors.overlay },
  panel: {
    width: '100%',
    maxWidth: MAX_CONTENT_WIDTH,
    maxHeight: '100%',
    paddingTop: SPACE.sm,
    borderTopLeftRadius: RADIUS.sheet,
    borderTopRightRadius: RADIUS.sheet,
    backgroundColor: colors.surfaceCard,
    // In the dark a backdrop alone doesn't set the panel off.
    boxShadow: colors.isDark ? `0 0 0 1px ${colors.line}` : '0 -4px 24px rgba(0, 0, 0, 0.08)',
    overflow: 'hidden',
  },
  solid: { backgroundColor: colors.surfacePage },
  page: { height: '100%', maxWidth: MAX_PAGE_WIDTH, paddingTop: SPACE.xl },
  content: { flexGrow: 1, flexShrink: 1, ...css({ overflowY: 'auto', overscrollBehavior: 'contain' }) },
  grabber: {
    position: 'absolute',
    top: 0,
    start: '20%',
    end: '20%',
    height: SPACE.xxl,
    alignItems: 'center',
    justifyContent: 'center',
    ...css({ cursor: 'grab' }),
  },
  grabberBar: { width: 36, height: 5, borderRadius: RADIUS.pill, backgroundColor: colors.lineStrong },
}));
