import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import { Sheet } from '@/presentation/sheet/Sheet';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type AttendanceRemarkSheetProps = {
  visible: boolean;
  name: string;
  remark: string;
  onChange: (remark: string) => void;
  onClose: () => void;
};

export function AttendanceRemarkSheet({
  visible,
  name,
  remark,
  onChange,
  onClose,
}: AttendanceRemarkSheetProps) {
  const { paint, text, format } = usePresentation();
  return (
    <Sheet
      visible={visible}
      title="Attendance Note"
      closeLabel="Close Attendance Note"
      onDismiss={onClose}
      footer={<Button label="Done" variant="ink" onPress={onClose} />}
    >
      {(paddingBottom) => (
        <View style={[styles.content, { paddingBottom }]}>
          <Text style={paint(homeType.body)}>
            {format("A short note for {0}, kept with this day's mark.", [name])}
          </Text>
          <Field
            label="Note"
            optional
            placeholder={text('e.g. Arrived after the first bell')}
            maxLength={160}
            autoCapitalize="sentences"
            value={remark}
            onChangeText={onChange}
          />
        </View>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: space[4], paddingHorizontal: space[5] },
});
