#include "engine/platform/application.h"

int main(int argc, char** argv) { return engine::Application::Run(argc, argv); }
