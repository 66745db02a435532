// Plays a battle by itself and records what is heard: listen FILE.wav [ENEMY]

#include "base/files.h"
#include "hands/arena.h"
#include "kit/machine/sound.h"
#include "kit/tree/tree.h"
#include "players/better_player.h"
#include "ui/app.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/look/ui_theme.h"
#include "ui/sound/audio_settings.h"

#include <cstdio>

namespace {

// At 44100 samples a second, one frame of the screen is 735 samples per channel.
constexpr int RATE = 44100, FRAME = RATE / 60;
constexpr double LONGEST = 240; // seconds; some battles would go on for an hour

class Recorder {
public:
    explicit Recorder(kit::Tree& tree) : tree_(tree) {}

    // Steps the tree and renders just as much sound, frame by frame, so the recording follows the
    // game's time and not the clock on the wall. Parts of a frame are rounded up to a whole one.
    void wait(double seconds)
    {
        for (; seconds > 0; seconds -= 1 / 60.) {
            tree_.step(1 / 60.);
            // Two channels side by side, hence 1470 values for a frame.
            float heard[2 * FRAME];
            kit::render_sound(heard, FRAME);
            for (const float value : heard)
                samples_.push_back(int16_t(value * 32767));
        }
    }

    void forget() { samples_.clear(); }
    // Halved because both channels lie in one list: 88200 samples are one second.
    double seconds() const { return double(samples_.size()) / 2 / RATE; }

    bool save(const std::string& path) const
    {
        std::string file = "RIFF";
        // Writes the lowest byte first, as WAV wants it: 44100 in two bytes becomes 44 and then AC
        // in hex.
        const auto number = [&](size_t value, int bytes) {
            for (int i = 0; i < bytes; ++i)
                file += char(value >> (8 * i));
        };
        const size_t size = samples_.size() * sizeof(int16_t);
        // Counts everything after this field: 4 bytes of "WAVE", 24 of the format chunk and 8 of
        // the data header make 36, then the samples.
        number(36 + size, 4);
        file += "WAVEfmt ";
        // In order: length of the chunk, plain PCM, two channels, rate, bytes per second, bytes
        // per sample pair, bits per sample.
        for (const auto& [value, bytes] :
             {std::pair{16, 4}, {1, 2}, {2, 2}, {RATE, 4}, {4 * RATE, 4}, {4, 2}, {16, 2}})
            number(size_t(value), bytes);
        file += "data";
        number(size, 4);
        file.append(reinterpret_cast<const char*>(samples_.data()), size);
        return base::write_file(path, file);
    }

private:
    kit::Tree& tree_;
    std::vector<int16_t> samples_;
};

} // namespace

int main(int count, char** arguments)
{
    if (count < 2) {
        std::puts("listen FILE.wav [ENEMY]: plays a battle by itself and records what is heard");
        return 1;
    }
    ui::App app(battle::BattleData::load());
    kit::open_sound_by_hand();
    ui::audio_settings().apply();
    kit::Tree tree;
    ui::UiTheme::install();
    Arena& host = tree.add<Arena>();
    Recorder recorder(tree);
    recorder.wait(.1); // it builds its parts
    ui::BattleScreen& screen = host.battle();
    ui::BattleRoom& room = screen.room();
    bool over = false; // then the next one begins, maybe on another screen
    screen.battle_over.connect(&host, [&over] { over = true; });
    const auto goes_on = [&] { return !over && recorder.seconds() < LONGEST; };
    // Waits at least once before it asks, so that a command just sent has time to start its
    // playback.
    const auto watch = [&] {
        do
            recorder.wait(.1);
        while (goes_on() && (room.playback_state.starting || room.playback_state.playing));
    };
    watch(); // the opening
    if (count > 2) {
        // A copy of the present setup in which only the enemy is exchanged; all else stays as the
        // arena chose it.
        const auto setup = std::make_shared<battle::BattleSetup>(screen.session()->setup());
        setup->enemy = {app.data, app.data->cards.enemies().find(arguments[2])};
        if (!setup->enemy) {
            std::printf("listen: no enemy %s\n", arguments[2]);
            return 1;
        }
        replace_battle(screen, setup);
        // Drops the opening of the first battle, and with it the time already counted towards
        // LONGEST.
        recorder.forget();
        watch();
    }
    players::BetterPlayer player;
    while (goes_on() && !room.session->is_finished()) {
        // The player plays his whole turn on a copy. The real battle then gets the same commands
        // one by one through the desk, each watched to its end, so that all of them are heard.
        const std::unique_ptr<battle::BattleSession> thought = room.session->clone();
        player.play_turn(*thought);
        // The copy began with the commands already given, so only those after them are new: if it
        // grew from 9 to 12, numbers 9, 10 and 11 are sent.
        for (size_t i = room.session->commands().size();
             i < thought->commands().size() && goes_on(); ++i) {
            recorder.wait(.3);
            room.commands->send(thought->commands()[i]);
            watch();
        }
    }
    // Lets the end ring out; this is recorded even when the time limit was reached.
    recorder.wait(12);
    return recorder.save(arguments[1]) ? 0 : 1;
}
