#pragma once

#include "base/http.h"
#include "base/json.h"
#include "online/online_identity.h"
#include "ui/look/popup.h"

#include <functional>

namespace kit {
class Label;
class TextField;
} // namespace kit

namespace ui {

/// Takes a save to another device, over the service: under an id and a password that the player
/// keeps. While it waits for an answer it stays open, and Escape ends the wait.
class DataShareView : public kit::Fluent<DataShareView, Popup> {
public:
    kit::Signal<int> downloaded; // into this slot; the dialog stays

    explicit DataShareView(int slot = 1);

    void close() override;
    void start_upload();
    void start_download();

protected:
    void on_late_input(kit::InputEvent& event) override;

private:
    struct Credentials {
        std::string id, password;
    };

    void add_id_row();
    void add_password_row();
    void add_slot_row();
    kit::Row& add_row(const char* caption);

    /// Nothing when one of them is no good; the player reads why.
    std::optional<Credentials> credentials();
    kit::Task<> upload(Credentials with);
    kit::Task<> send(Credentials with, std::shared_ptr<const Json> payload);
    kit::Task<> download(Credentials with);
    /// The answer, or an empty one when it brought an error, which the player then reads.
    kit::Task<Json> ask(base::HttpRequest request);
    void write(const Json& payload, int slot, const std::string& id);

    void open_confirm(std::string message, const char* yes, std::function<void()> action);
    void say(std::string text);
    void complain(const std::string& code);
    void set_busy(bool busy);

    online::OnlineIdentity identity_;
    int slot_;
    bool busy_ = false;
    bool sending_ = false; // a save, which may arrive though nobody waits any more
    kit::TextField* id_ = nullptr;
    kit::TextField* password_ = nullptr;
    kit::Label* status_ = nullptr;
    kit::ButtonGroup slots_;
    std::vector<kit::Button*> locked_while_busy_;
    kit::Weak<Popup> confirm_;
    kit::Routine asking_;
};

} // namespace ui
