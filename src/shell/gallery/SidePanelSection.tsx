import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FOLDER_COLORS } from '@/contract/constants';
import { useSampleMenuItems } from '@/shell/gallery/MenusSection';
import { Chip, Outcome, Specimen } from '@/shell/gallery/Specimen';
import { Pressable } from '@/ui/controls/Pressable';
import { FolderGlyph } from '@/ui/folders/FolderGlyph';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { directionSign } from '@/ui/layout/direction';
import { MethodActionsMenu } from '@/ui/menus/MethodActionsMenu';
import { SidePanel } from '@/ui/panels/SidePanel';
import { useIsSidePanelOpen, useSidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { RootPortal } from '@/ui/portal/RootPortal';
import { SearchField } from '@/ui/search/SearchField';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const FOLDERS = [...FOLDER_COLORS, ...FOLDER_COLORS].map((color, index) => ({ color, name: `Folder ${index + 1}` }));

export function SidePanelSection() {
  const styles = useStyles();
  const { top } = useSafeAreaInsets();
  const [outcome, report] = useState('Nothing yet');
  const [query, setQuery] = useState('');
  const [edgeSwipeEnabled, setEdgeSwipeEnabled] = useState(true);
  const motion = useSidePanelMotion({ edgeSwipeEnabled, onOpened: () => report('Opening') });
  const isOpen = useIsSidePanelOpen(motion);
  const items = useSampleMenuItems(report);
  const { shift } = motion;
  const pushed = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() * directionSign }] }));

  return (
    <GestureDetector gesture={motion.gestures.edgeSwipe} touchAction="pan-y">
      <View style={styles.page}>
        <Animated.View style={pushed}>
          <Outcome>{`${isOpen ? 'Open' : 'Closed'}. ${outcome}`}</Outcome>
          <Specimen title="Side panel" layout="row">
            <Chip id="side_panel.open_button" label="Open" onPress={motion.open} />
            <Chip
              id="side_panel.edge_toggle"
              label="Edge swipe"
              isOn={edgeSwipeEnabled}
              onPress={() => setEdgeSwipeEnabled(!edgeSwipeEnabled)}
            />
            <GestureDetector gesture={motion.gestures.openTap}>
              <View style={styles.pad}>
                <Text style={styles.name}>Opens at a touch</Text>
              </View>
            </GestureDetector>
          </Specimen>
        </Animated.View>
        <RootPortal id="kit-side-panel">
          <SidePanel
            motion={motion}
            accessibilityLabel="Folders"
            closeLabel="Close folders"
            backdropAnalyticsId="kit.side_panel.backdrop_button"
            style={[styles.panel, { paddingTop: top + SPACE.lg }]}
          >
            <Text role="heading" style={styles.title}>
              Folders
            </Text>
            <SearchField analyticsId="kit.side_panel" value={query} onChangeText={setQuery} style={styles.search} />
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.list}>
              {FOLDERS.filter(({ name }) => name.includes(query)).map(({ name, color }) => (
                <View key={name} style={styles.row}>
                  <Pressable
                    ph-label="kit.side_panel.folder_item"
                    onPress={() => motion.close(() => report(`Chose ${name}`))}
                    style={styles.choice}
                  >
                    <FolderGlyph color={color} size={ICON_SIZE.control} />
                    <Text style={styles.name}>{name}</Text>
                  </Pressable>
                  <MethodActionsMenu analyticsId="kit.folder_menu" placement="trigger" items={items} />
                </View>
              ))}
            </ScrollView>
          </SidePanel>
        </RootPortal>
      </View>
    </GestureDetector>
  );
}

const useStyles = themedStyles((colors) => ({
  page: { flexGrow: 1, minHeight: 500, overflow: 'hidden' },
  pad: { padding: SPACE.md, borderRadius: RADIUS.md, backgroundColor: colors.surfaceSunken },
  panel: { gap: SPACE.md, backgroundColor: colors.surfaceCard },
  title: { marginHorizontal: SPACE.lg, fontSize: FONT_SIZE.title, fontWeight: '700', color: colors.fg },
  search: { marginHorizontal: SPACE.lg, minHeight: MIN_TOUCH_SIZE, borderRadius: RADIUS.md },
  list: { paddingStart: SPACE.lg, paddingEnd: SPACE.sm, paddingVertical: SPACE.xs },
  row: { flexDirection: 'row' },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: SPACE.md },
  name: { fontSize: FONT_SIZE.body, color: colors.fg },
}));
