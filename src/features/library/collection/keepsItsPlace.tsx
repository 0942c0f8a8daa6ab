import { ScrollView, View, type ScrollViewProps, type ViewProps } from 'react-native';

function Cell({ onLayout, style, children }: Pick<ViewProps, 'onLayout' | 'style' | 'children'>) {
  return (
    <View style={style} onLayout={(event) => event.nativeEvent.layout.height > 0 && onLayout?.(event)}>
      {children}
    </View>
  );
}

function renderScrollComponent({ onScroll, ...props }: ScrollViewProps) {
  return (
    <ScrollView {...props} onScroll={(event) => event.nativeEvent.layoutMeasurement.height > 0 && onScroll?.(event)} />
  );
}

/**
 * Props for a virtualised list. A browser measures a covered screen as empty and scrolled to its top;
 * a list that believed it would come back blank.
 */
export const KEEPS_ITS_PLACE = { CellRendererComponent: Cell, renderScrollComponent };
