import { StyleSheet, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { Callout } from '@/screenkit/notices/Callout';
import { Revealed } from '@/screenkit/page/Revealed';
import { ConfirmSchool } from './ConfirmSchool';
import { JoinSteps } from './JoinSteps';
import type { SchoolJoin } from './useJoinSchool';

/** The code of a school, whose it is, and how far the teacher has come with it. */
export function JoinForm({ join }: { join: SchoolJoin }) {
  const { format } = usePresentation();
  const { found, sentTo, isBusy } = join;

  function step() {
    if (sentTo !== null) return 2;
    return found ? 1 : 0;
  }

  return (
    <>
      <Announced style={styles.steps}>
        <JoinSteps current={step()} />
        {sentTo !== null && (
          <Revealed>
            <Callout tone="success" icon="resolved" title={format('Request sent to {0}', [sentTo])}>
              It is listed above. Enter another code to join one more school.
            </Callout>
          </Revealed>
        )}
      </Announced>
      <View>
        <ErrorSpot spots={join.spots} field="code">
          <Field
            label="School Code"
            placeholder="BLCS-204517-QW7T3K"
            hint="Ask your school administrator for this code."
            value={join.code}
            onChangeText={join.typeCode}
            error={join.codeError}
            editable={!isBusy}
            autoCapitalize="characters"
            autoCorrect={false}
            spellCheck={false}
            autoComplete="off"
            importantForAutofill="no"
            returnKeyType="go"
            onSubmitEditing={() => void join.checkCode()}
          />
        </ErrorSpot>
        <Announced>
          {found && (
            <Revealed>
              <ConfirmSchool
                schoolName={found.schoolName}
                isMember={join.activeSchools.has(found.schoolId)}
                message={join.message}
                onMessage={join.setMessage}
                busy={isBusy}
                onOtherCode={join.clearForm}
              />
            </Revealed>
          )}
        </Announced>
      </View>
      {join.problem && (
        <Revealed>
          <Callout
            tone="danger"
            action={
              join.isListMissing && (
                <Button
                  label="Try Again"
                  variant="neutral"
                  size="md"
                  disabled={isBusy}
                  onPress={() => void join.reload()}
                />
              )
            }
          >
            {join.problem}
          </Callout>
        </Revealed>
      )}
    </>
  );
}

const styles = StyleSheet.create({ steps: { gap: space[5] } });
