#include "content/ContentProgresses.h"

#include "content/quests/QuestProgresses.h"

ContentProgresses::ContentProgresses(UserClient& user) { Add<QuestProgresses>(&NewModels::ContentProgresses::quests, user); }
